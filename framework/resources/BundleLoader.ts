import { checkStatus } from '../core/errors/checkStatus';
import { throwAsync } from '../core/errors/throwAsync';
import { noop } from '../core/noop';
import { OverridesContainer } from '../core/OverridesContainer';
import { toArray } from '../core/toArray';
import { whenAllInitialized } from '../core/whenAllInitialized';
import { quarvel } from '../quarvel';
import { Bundle } from './Bundle';
import type { BundleFiles, LoadError } from './BundleFiles';
import { type BundleEntry, bundles, type FileItem } from './bundles';
import { getDocument } from './documents';
import { LateSheets } from './LateSheets';
import { WaitCurtain } from './WaitCurtain';

export interface LoadOptions {
  onSuccess?: (entry: BundleEntry) => void;
  onFailure?: (error: LoadError) => void;
  /** Shows a wait window until the bundle is loaded. */
  blocked?: boolean;
}

/** Loads its own bundles, as a level does. */
export interface BundleOwner {
  loadBundle(options: LoadOptions): void;
}

/** A requested bundle. */
interface Handle {
  bundle: Bundle;
  loaded: boolean;
  /** Number of users; the bundle is released at 0. */
  counter: number;
  waiting: LoadOptions[];
  /** Ends this load's part of the wait window. */
  unblock?: () => void;
  overrides?: OverridesContainer;
}

const ATTEMPTS = 3;
const NOT_FOUND = 404;
/** Delay before sounds are requested, so that they don't slow down the first scene. In milliseconds. */
const SOUNDS_LATER = 100;
const lastingBundles = ['main', 'transition', 'reward_icons', 'episodes_resources'];

/** Loads bundles and counts their users. Bundles without users are released later, by `clearUnusedResources`. */
export class BundleLoader {
  /** Called with the path of each released document, for the cache of skeletons. */
  onForgetDocument: (path: string) => void = noop;

  readonly lateSheets: LateSheets;

  private readonly handles = new Map<string, Handle>();
  private readonly curtain = new WaitCurtain();
  private readonly unusedResources = new Set<FileItem>();
  private readonly unusedBundles = new Set<string>();

  constructor(private readonly files: BundleFiles) {
    this.lateSheets = new LateSheets(files);
  }

  // ——— Loading ———

  /** Calls back before it returns when the bundle is already loaded. */
  loadBundle(name: string | BundleOwner, options: LoadOptions = {}): void {
    if (typeof name !== 'string') {
      name.loadBundle(options);
      return;
    }
    const known = this.handles.get(name);
    const handle = known ?? { bundle: new Bundle(name), loaded: false, counter: 0, waiting: [] };
    handle.counter++;
    if (handle.loaded) {
      options.onSuccess?.(handle.bundle.data);
      return;
    }
    handle.waiting.push(options);
    if (options.blocked) handle.unblock ??= this.curtain.add();
    if (known) return;
    this.handles.set(name, handle);
    if (handle.bundle.data.injectTo) this.complete(handle);
    else this.download(handle, ATTEMPTS);
  }

  /** Calls back once: when all bundles are loaded, or at the first failure. */
  loadBundles(
    names: readonly string[],
    { onSuccess = noop, onFailure = noop, blocked }: LoadBundlesOptions = {},
  ): void {
    let left = names.length;
    let failed = false;
    if (!left) onSuccess();
    for (const name of names)
      this.loadBundle(name, {
        blocked,
        onSuccess: () => {
          left--;
          if (!left) onSuccess();
        },
        onFailure: (error) => {
          if (!failed) onFailure(error);
          failed = true;
        },
      });
  }

  /** Downloads the files of bundles in the background, so that the player doesn't wait for them later. */
  fetchAhead(names: readonly string[]): void {
    for (const name of names) this.files.load(new Bundle(name).listUrls(), {});
  }

  private download(handle: Handle, attempts: number): void {
    const { bundle } = handle;
    if (!this.isHeld(handle)) return;
    this.files.load(bundle.listUrls(), {
      noCache: bundle.data.noCache,
      onDone: () => {
        if (this.isHeld(handle)) this.complete(handle);
        // Sounds never delay the start: they are requested afterwards.
        whenAllInitialized(() => void setTimeout(() => this.files.load(bundle.listEffectUrls(), {}), SOUNDS_LATER));
      },
      onError: (error) => {
        console.log('load failed', error, JSON.stringify(bundle.listUrls()));
        if (attempts > 1 && !checkStatus(error, NOT_FOUND)) this.download(handle, attempts - 1);
        else quarvel.versionChecker.loadClientVersion(() => this.fail(handle, error));
      },
    });
  }

  private complete(handle: Handle): void {
    handle.loaded = true;
    handle.unblock?.();
    handle.unblock = undefined;
    handle.bundle.install(this.files);
    const { waiting } = handle;
    handle.waiting = [];
    for (const { onSuccess } of waiting) onSuccess?.(handle.bundle.data);
  }

  /**
   * Forgets the failed bundle, so that the next request starts again. Offers a restart if the player was waiting for
   * it.
   */
  private fail(handle: Handle, error: LoadError): void {
    const { eventLogger, versionChecker, config, windows } = quarvel;
    const { name } = handle.bundle;
    eventLogger.logEvent(`fail_bundle_${name}`);
    const isMissing = checkStatus(error, NOT_FOUND) && versionChecker.isClientVersionActual();
    if (isMissing && !config.debugMode) throwAsync(`load actual bundle ${name} 404 error`);
    if (!this.isHeld(handle)) return;
    if (handle.unblock) {
      this.curtain.drop();
      windows.open('RestartWindow');
    } else this.handles.delete(name);
    for (const { onFailure } of handle.waiting.splice(0)) onFailure?.(error);
  }

  // ——— Releasing ———

  deleteBundle(name: string): void {
    const handle = this.handles.get(name);
    if (!handle || lastingBundles.includes(name)) return;
    handle.counter--;
    if (handle.counter > 0 || handle.bundle.data.storage) return;
    this.handles.delete(name);
    if (handle.bundle.data.injectTo) return;
    if (handle.unblock) console.log('Remove blocked loading bundle (maybe error!)', name);
    handle.unblock?.();
    handle.overrides?.unoverride();
    for (const item of [...handle.bundle.listUrls(), ...handle.bundle.listSoundUrls()])
      if (!this.checkUrlUseInLoadedBundles(item)) this.unusedResources.add(item);
    this.unusedBundles.add(name);
  }

  deleteBundles(names: readonly string[] = []): void {
    for (const name of names) this.deleteBundle(name);
  }

  /** Frees the memory of released bundles. It takes time: call it between two scenes. */
  clearUnusedResources(): void {
    if (!this.unusedBundles.size) return;
    // A closing scene has already released its bundles, so its virtual links may lead nowhere.
    if (quarvel.scenes.runningScene()?.sceneBundles) this.files.refreshLinkedPictures();
    for (const item of this.unusedResources)
      if (typeof item === 'string' && !this.checkUrlUseInLoadedBundles(item)) this.files.release(item);
    this.unusedResources.clear();
    for (const name of this.unusedBundles)
      if (!this.handles.has(name)) for (const path of new Bundle(name).listJsons()) this.onForgetDocument(path);
    this.unusedBundles.clear();
  }

  // ——— State ———

  isLoaded(names: string | readonly string[]): boolean {
    return toArray(names).every((name) => this.handles.get(name)?.loaded);
  }

  countLoaded(names: string | readonly string[]): number {
    return toArray(names).filter((name) => this.handles.get(name)?.loaded).length;
  }

  /** Like `isLoaded`, but ignores bundles that this build doesn't have. */
  allLoaded(names: readonly string[]): boolean {
    return this.isLoaded(names.filter((name) => bundles[name]));
  }

  /** True when the bundle was released but its files are still in memory. */
  isUnused(name: string): boolean {
    return !this.isLoaded(name) && this.unusedBundles.has(name);
  }

  /** Returns a document of a loaded bundle. */
  getJson<T>(bundle: string, name: string): T | undefined {
    return getDocument<T>(bundles[bundle]?.jsons[name]);
  }

  checkUrlUseInLoadedBundles(item: FileItem): boolean {
    return [...this.handles.values()].some(({ bundle }) => Object.values(bundle.data.urls).includes(item));
  }

  /** Returns the bundles that a scene or window needs, and the current season's bundle. */
  getClassBundles<Args extends unknown[]>(
    { BUNDLES = [] }: { BUNDLES?: readonly string[] | ((...args: Args) => readonly string[]) },
    ...args: Args
  ): string[] {
    const names = typeof BUNDLES === 'function' ? BUNDLES(...args) : BUNDLES;
    const season = quarvel.skins.getBundle();
    return season ? [...names, season] : [...names];
  }

  // ——— Extras ———

  /** Changes a field of an object until the bundle is released. */
  override<Target extends object, Key extends keyof Target & string>(
    name: string,
    target: Target,
    key: Key,
    value: Target[Key],
  ): void {
    const handle = this.handles.get(name);
    if (!handle) return;
    handle.overrides ??= new OverridesContainer();
    handle.overrides.override(target, key, value);
  }

  /** Shows the wait window until the returned function is called. */
  addBlockWindow(): () => void {
    return this.curtain.add();
  }

  /**
   * Waits for the postponed texture atlases, with a wait window. Call it before showing more than the first tutorial.
   */
  whenAllSheetsAreHere(callback: () => void): void {
    const uncover = this.lateSheets.areMissing() ? this.addBlockWindow() : noop;
    this.lateSheets.whenHere(() => {
      uncover();
      callback();
    });
  }

  /** Calls back when no load blocks the player. */
  whenLoadFinish(callback: () => void): void {
    this.curtain.whenLifted(callback);
  }

  private isHeld(handle: Handle): boolean {
    return this.handles.get(handle.bundle.name) === handle;
  }
}

interface LoadBundlesOptions extends Omit<LoadOptions, 'onSuccess'> {
  onSuccess?: () => void;
}
