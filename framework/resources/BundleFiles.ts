import type { FileItem } from './bundles';

export interface LoadError {
  /** 404 when the file doesn't exist. */
  status?: number;
}

/** Functions of the engine that the bundle loader needs. Tests pass their own. */
export interface BundleFiles {
  load(
    items: FileItem[],
    options: {
      onProgress?: (fraction: number) => void;
      onDone?: () => void;
      onError?: (error: LoadError) => void;
      noCache?: boolean;
    },
  ): void;
  /** Returns a downloaded document. */
  get(path: string): unknown;
  /** Registers the frames of a texture atlas; `sheet` is its plist text. */
  addFrames(sheet: string, image: string): void;
  /** Frees a downloaded file and the frames cut from it. */
  release(path: string): void;
  /** Updates visible sprites with a virtual link to a frame that stays loaded. */
  refreshLinkedPictures(): void;
}
