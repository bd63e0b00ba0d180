import { textures } from '../pictures/textures';
import { type FontDescriptor, loaderFor, loadFont } from './loaders';
import type { LoadError } from './request';

/** A path, a font, or an empty record for something that this build doesn't ship. */
export type ResourceItem = string | FontDescriptor | Record<string, never>;

export interface LoadOptions {
  /** Called with the share of the items that are there. */
  onProgress?(share: number): void;
  /** Called before `load` returns when nothing is missing. */
  onDone?(): void;
  /** Called once, with the first failure. */
  onError?(error: LoadError): void;
  /** Asks the server for the newest files, whatever the browser remembers. */
  noCache?: boolean;
}

const keyOf = (item: ResourceItem): string | undefined => {
  if (typeof item === 'string') return item;
  return item.type === 'font' ? `font ${item.name} ${item.srcs[0]}` : undefined;
};

/** All documents, images and fonts that are loaded, by their path. */
class Resources {
  private readonly documents = new Map<string, unknown>();
  private readonly underWay = new Map<string, Promise<unknown>>();

  load(items: readonly ResourceItem[], { onProgress, onDone, onError, noCache = false }: LoadOptions = {}): void {
    const missing = items.filter((item) => {
      const key = keyOf(item);
      return key !== undefined && !this.documents.has(key);
    });
    if (missing.length === 0) {
      onProgress?.(1);
      onDone?.();
      return;
    }
    let left = missing.length;
    const count = () => {
      left--;
      onProgress?.(1 - left / items.length);
    };
    Promise.all(missing.map((item) => this.fetch(item, noCache).then(count))).then(
      () => onDone?.(),
      (error: LoadError) => onError?.(error),
    );
  }

  get(path: string): unknown {
    return this.documents.get(path);
  }

  /** Puts a document where readers look for it, as if it had been loaded. */
  install(path: string, document: unknown): void {
    this.documents.set(path, document);
  }

  release(path: string): void {
    this.documents.delete(path);
    textures.remove(path);
  }

  /** Whoever asks for the same file meanwhile waits for the same answer. */
  private fetch(item: ResourceItem, noCache: boolean): Promise<unknown> {
    const key = keyOf(item)!;
    const known = this.underWay.get(key);
    if (known) return known;
    const loading = typeof item === 'string' ? loaderFor(item)(item, noCache) : loadFont(item as FontDescriptor);
    const kept = loading
      .then((document) => this.documents.set(key, document ?? true))
      .finally(() => this.underWay.delete(key));
    this.underWay.set(key, kept);
    return kept;
  }
}

export const resources = new Resources();
