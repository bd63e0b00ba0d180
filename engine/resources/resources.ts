import { textures } from '../textures/textures';
import { type FontDescriptor, loaderFor, loadFont } from './loaders';
import type { LoadError } from './request';

/** A path, a font, or an empty record for a file that this build doesn't include. */
export type ResourceItem = string | FontDescriptor | Record<string, never>;

export interface LoadOptions {
  /** Called with the fraction of the loaded items. */
  onProgress?(fraction: number): void;
  /** Called synchronously when everything is loaded already. */
  onDone?(): void;
  /** Called once, with the first error. */
  onError?(error: LoadError): void;
  /** Bypasses the browser's cache. */
  noCache?: boolean;
}

const keyOf = (item: ResourceItem): string | undefined => {
  if (typeof item === 'string') return item;
  return item.type === 'font' ? `font ${item.name} ${item.srcs[0]}` : undefined;
};

/** All loaded documents, images and fonts, by path. */
class Resources {
  /** True to load all files past the browser's cache. */
  noCache = false;
  private readonly documents = new Map<string, unknown>();
  private readonly underWay = new Map<string, Promise<unknown>>();

  load(
    items: readonly ResourceItem[],
    { onProgress, onDone, onError, noCache = this.noCache }: LoadOptions = {},
  ): void {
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

  isLoading(): boolean {
    return this.underWay.size > 0;
  }

  get(path: string): unknown {
    return this.documents.get(path);
  }

  /** Installs a document as if it had been loaded. */
  install(path: string, document: unknown): void {
    this.documents.set(path, document);
  }

  release(path: string): void {
    this.documents.delete(path);
    textures.remove(path);
  }

  /** Concurrent requests for a file share one promise. */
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
