import { director } from '../../../engine';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { FixedWidthScene } from './FixedWidthScene';

export interface SceneClass<Args extends never[] = never[], S extends FixedWidthScene = FixedWidthScene> {
  new (...args: Args): S;
  readonly BUNDLES: readonly string[] | ((...args: never[]) => readonly string[]);
  readonly IS_WIDE: boolean;
}

/**
 * A scene whose code is loaded on demand, together with its bundles. For scenes that few players see on their first
 * day.
 */
export interface LateScene<S extends FixedWidthScene = FixedWidthScene> {
  readonly name: string;
  /** A function gets the constructor's arguments. */
  readonly BUNDLES: readonly string[] | ((...args: never[]) => readonly string[]);
  readonly IS_WIDE?: boolean;
  load(): Promise<SceneClass<never[], S>>;
}

/**
 * A requested scene. It first loads the scene's bundles and then releases those of the running scene, so that common
 * ones stay loaded. The scene is created asynchronously.
 */
export class SceneProxy<S extends FixedWidthScene = FixedWidthScene> {
  instance?: S;
  readonly sceneBundles: string[] = [];
  readonly isWide: boolean = false;
  private callbacks: ((scene: S) => void)[] = [];

  /** Without a class, the proxy stays empty until its maker sets `instance` and calls `onLoad`. */
  constructor(
    private readonly Scene?: SceneClass<never[], S> | LateScene<S>,
    private readonly args: unknown[] = [],
  ) {
    if (!Scene) return;
    const { bundleLoader, eventManager, skins, config } = quarvel;
    quarvel.newSceneStack = new Error(Scene.name).stack;
    quarvel.gameSceneLogs = [describe('SceneClass', args)];
    eventManager.setCurrentFeatures();
    skins.update();
    const names = bundleLoader.getClassBundles(Scene, ...(args as never[]));
    if (config.debugMode) names.push('dev_resources');
    this.sceneBundles = names.filter((name) => bundles[name]);
    this.isWide = Scene.IS_WIDE ?? false;
    const fail = () => void quarvel.windows.open('RestartWindow');
    const code = 'load' in Scene ? Scene.load() : Promise.resolve(Scene);
    code.catch(fail);
    bundleLoader.loadBundles(this.sceneBundles, {
      onSuccess: () => void code.then((Ready) => setTimeout(() => this.instantiate(Ready), 0), noop),
      onFailure: fail,
    });
    releaseRunningScene();
  }

  /** The scene's name; before its creation, the name of its class. */
  get sceneName(): string {
    return this.instance?.sceneName ?? this.Scene?.name ?? '';
  }

  /** Calls back with the scene as soon as it exists. */
  whenLoaded(callback: (scene: S) => void): void {
    if (this.instance) callback(this.instance);
    else this.callbacks.push(callback);
  }

  /** Passes the scene to everyone who waits for it. */
  onLoad(): void {
    for (const callback of this.callbacks.splice(0)) callback(this.instance!);
  }

  private instantiate(Scene: SceneClass<never[], S>): void {
    quarvel.gameSceneLogs.push(describe('superClassCreateFunction', this.args));
    const scene = new Scene(...(this.args as never[]));
    scene.sceneBundles = this.sceneBundles;
    scene.isWide = this.isWide;
    scene.build();
    this.instance = scene;
    this.onLoad();
  }
}

/** Tells which arguments a scene gets, for the error of a scene that lacks one. */
const describe = (place: string, args: readonly unknown[]) =>
  `arguments in ${place} arg0: ${Boolean(args[0])} arg1: ${Boolean(args[1])} argsLength: ${args.length}`;

/** Stops the running scene. Its images stay until it leaves the screen. */
function releaseRunningScene(): void {
  const { scene } = director;
  if (!(scene instanceof FixedWidthScene) || !scene.sceneBundles) return;
  scene.runForAllChildren((node) => node.stopAllActions(), { selfRun: true });
  quarvel.bundleLoader.deleteBundles(scene.sceneBundles);
  scene.sceneBundles = undefined;
}
