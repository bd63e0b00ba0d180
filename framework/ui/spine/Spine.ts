import { instant, Node, Skeleton, type SkeletonFile, spriteFrames } from '../../../engine';
import { throwAsync } from '../../core/errors/throwAsync';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { getDocument } from '../../resources/documents';
import { jsonToBundle, prepareJsonToBundle } from './jsonToBundle';
import { pickByWeight } from './pickByWeight';
import { SpineSkins } from './SpineSkins';
import { dressed, spineFiles } from './spineFiles';

/** A skeletal animation: a hero, a living unit or an effect. It is invisible until its first animation starts. */
export class Spine extends Node {
  static readonly prepare = prepareJsonToBundle;
  static readonly listBundles = spineFiles.listBundles;
  static readonly isAnimationLoaded = spineFiles.isAnimationLoaded;
  static readonly getSkeletonData = spineFiles.getSkeletonData;
  static readonly hasAnimation = spineFiles.hasAnimation;
  static readonly getSkins = spineFiles.getSkins;
  static readonly updateSkin = spineFiles.updateSkin;
  static readonly removeSlot = spineFiles.removeSlot;
  /** True to draw frames around the parts, or the bones, of figures that are created later. */
  static debugSlots = false;
  static debugBones = false;

  readonly spine: Skeleton;
  readonly data: SkeletonFile;
  idle?: string;
  /** Called when an animation makes the node visible. */
  startVisibleListener: () => void = noop;
  private readonly jsonName: string;
  private readonly debug = { slots: Spine.debugSlots, bones: Spine.debugBones };

  /** @param json Path of the animation file, or a link such as "@dialogues#json#king_json". */
  constructor(json: string, scale = 1) {
    super();
    const path = dressed(json) ?? json;
    const bundle = findBundle(path);
    this.jsonName = path;
    this.data = getDocument<SkeletonFile>(path) ?? { bones: [] };
    this.cascadeColor = true;
    const { width = 0, height = 0 } = this.data.skeleton ?? {};
    const { resolutionScale = 1 } = quarvel;
    this.setContentSize2(width * resolutionScale, height * resolutionScale);
    this.setAnchorPoint2();

    this.spine = new Skeleton(this.data, (image) => spriteFrames.get(image), { scale, name: path });
    this.spine.setPosition(Math.floor(this.width / 2), Math.floor(this.height / 2));
    const skin = Object.values(SpineSkins).find((entry) => entry.json === path);
    if (skin) this.spine.setSkin(skin.skin);
    if (Spine.debugSlots || Spine.debugBones) this.spine.setDebugLines(this.debug);
    this.addChild(this.spine);
    this.visible = false;
    if (bundle !== 'loading_scene' && !quarvel.bundleLoader.isLoaded(bundle))
      throwAsync(`Json ${path} bundle ${bundle} not loaded`);
  }

  setAnimation(track: number, name: string, loop = false): void {
    if (!this.findAnimation(name)) throwAsync(`Not found animation ${name} in json ${this.jsonName} ..`);
    this.spine.setAnimation(track, name, loop);
    this.spine.isScenery = loop;
    if (this.visible) return;
    this.visible = true;
    this.startVisibleListener();
  }
  addAnimation(track: number, name: string, loop = false, delay?: number): void {
    this.spine.addAnimation(track, name, loop, delay);
  }
  /** `delay` is the time from the end of the animation in seconds; negative to begin earlier. */
  setAnimationAndIdleAfter(animation: string, idle: string, delay?: number): void {
    this.setAnimation(0, animation, false);
    this.addAnimation(0, idle, true, delay);
  }
  /** Plays an animation once, at the lower frame rate of scenery. */
  playAsScenery(name: string): void {
    this.setAnimation(0, name, false);
    this.spine.isScenery = true;
  }
  setIdle(name: string): void {
    this.idle = name;
    this.setAnimation(0, name, true);
  }
  /** Plays random animations, one after the other, with these weights. */
  setIdleSet(weights: Record<string, number>): void {
    const next = () => this.playAsScenery(pickByWeight(weights));
    this.setCompleteListener(next);
    next();
  }
  findAnimation(name: string) {
    return this.spine.findAnimation(name);
  }
  clearTrack(track: number): void {
    this.spine.clearTrack(track);
  }
  setTimeScale(scale: number): void {
    this.spine.timeScale = scale;
  }
  getTimeScale(): number {
    return this.spine.timeScale;
  }
  setSkin(name: string): void {
    this.spine.setSkin(name);
  }

  setStartListener(callback?: (animation: string, track: number) => void): void {
    this.spine.onStart = callback;
  }
  setCompleteListener(callback?: (animation: string, track: number) => void): void {
    this.spine.onComplete = callback;
  }
  setCompleteListenerOnce(callback: () => void): void {
    this.setCompleteListener(() => {
      callback();
      this.setCompleteListener();
    });
  }
  /** Removes the node from the scene after its next animation. */
  setCompleteListenerRemove(callback: () => void = noop): void {
    this.setCompleteListener(() => {
      callback();
      this.runAction(instant(() => this.removeFromParent()));
    });
  }
  setStartVisibleListener(callback: () => void): void {
    this.startVisibleListener = callback;
  }

  setDebugSlots(flag: boolean): void {
    this.debug.slots = flag;
    this.spine.setDebugLines(this.debug);
  }
  setDebugBones(flag: boolean): void {
    this.debug.bones = flag;
    this.spine.setDebugLines(this.debug);
  }

  /** Rotates the mesh one way and the node's other children the opposite way. */
  rotateMesh(degrees: number): void {
    this.rotation = -degrees;
    this.spine.setRootRotation(-degrees);
    for (const child of this.children) if (child !== this.spine) child.rotation = degrees;
  }
}

function findBundle(path: string): string {
  const bundle = jsonToBundle[path];
  if (bundle) return bundle;
  console.log(jsonToBundle);
  throw new Error(`Can't find bundle for json - ${path} in bundles cache `);
}
