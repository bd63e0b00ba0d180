import type { BundleFiles } from './BundleFiles';
import { type BundleEntry, bundles, type FileItem, type ResourceItem } from './bundles';
import { getDocument, installDocument } from './documents';
import { isVirtualLink } from './virtualLinks';
import { WebViewAudioEngine } from './WebViewAudioEngine';

/** A bundle with the lists of its files. */
export class Bundle {
  readonly data: BundleEntry;

  constructor(readonly name: string) {
    this.data = bundles[name] ?? { urls: {}, jsons: {}, frames: {} };
  }

  static isResourceSound(item: ResourceItem): boolean {
    return typeof item === 'string' && (item.includes('/sfx/') || item.includes('.mp3'));
  }

  /** Lists the files that must be loaded before the bundle can be used. */
  listUrls(): FileItem[] {
    const { urls, isSheetLate } = this.data;
    return this.files.filter((item) => !Bundle.isResourceSound(item) && !(isSheetLate && item === urls.png));
  }

  /** Empty where the phone app plays its own copies of the sounds. */
  listSoundUrls(): FileItem[] {
    return WebViewAudioEngine.isApplicable() ? [] : this.files.filter(Bundle.isResourceSound);
  }

  /**
   * Returns the sounds to download ahead. Music loads when it begins: half a megabyte a track, and most players never
   * hear all tracks.
   */
  listEffectUrls(): FileItem[] {
    return this.listSoundUrls().filter((path) => !/background/.test(path as string));
  }

  listJsons(): string[] {
    return Object.values(this.data.jsons);
  }

  /** Registers the downloaded documents and frames. */
  install(files: BundleFiles): void {
    const { urls, jsons, isSheetLate } = this.data;
    const packed = typeof urls.json === 'string' ? (files.get(urls.json) as Record<string, unknown>) : {};
    for (const [key, document] of Object.entries(packed)) if (jsons[key]) installDocument(jsons[key], document);
    if (!isSheetLate) this.addFrames(files);
  }

  /** Registers the frames of the texture atlas. */
  addFrames(files: BundleFiles): void {
    const { png } = this.data.urls;
    const list = getDocument<string>(this.data.jsons.plist);
    if (list && typeof png === 'string') files.addFrames(list, png);
  }

  /** Copies the addresses of all members into a record. */
  injectTo(record: Record<string, unknown>): void {
    const { urls, frames, jsons } = this.data;
    Object.assign(record, urls, frames, jsons);
  }

  private get files(): FileItem[] {
    return Object.values(this.data.urls).filter(isFile);
  }
}

const isFile = (item: ResourceItem): item is FileItem =>
  typeof item === 'string' ? !isVirtualLink(item) : item.type === 'font';
