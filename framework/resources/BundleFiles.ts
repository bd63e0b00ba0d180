import type { FileItem } from './bundles';

export interface LoadError {
  /** 404 when the file isn't there. */
  status?: number;
}

/** What the loader of bundles needs of the program that draws and plays: tests hand in their own. */
export interface BundleFiles {
  load(
    items: FileItem[],
    options: {
      onProgress?: (share: number) => void;
      onDone?: () => void;
      onError?: (error: LoadError) => void;
      noCache?: boolean;
    },
  ): void;
  /** A downloaded document. */
  get(path: string): unknown;
  /** Cuts a downloaded picture into its frames. */
  addFrames(sheet: string, picture: string): void;
  /** Frees a downloaded file, and the frames cut from it. */
  release(path: string): void;
  /** Pictures on screen that came through a link take a frame that stays loaded. */
  refreshLinkedPictures(): void;
}
