import { director } from '../../../engine';
import { noop } from '../../core/noop';
import { findSource } from '../../core/platform/sources';
import { Resolution } from '../../core/Resolution';
import { SIZES } from '../../core/styles/SIZES';
import { quarvel } from '../../quarvel';
import { FixedWidthScene, isFixedWidthScene } from '../../ui/scene/FixedWidthScene';
import { type LateScene, type SceneClass, SceneProxy } from '../../ui/scene/SceneProxy';
import type { Step } from '../Metha';
import { LoaderScene } from './LoaderScene';
import { TransitionAnimation } from './TransitionAnimation';

const WIDEST_SCENE = 5000;

/** Changes scenes behind a curtain, within the flow that holds the focus. */
export class Scenes {
  /** The width to restore after a wider scene. */
  private sceneMaxWidthToRestore?: number;
  private readonly waiting: (() => void)[] = [];
  private readonly registered = new Map<string, SceneClass | LateScene>();

  /** Lets models open a scene by name, as they open windows. */
  register(name: string, scene: SceneClass | LateScene): void {
    this.registered.set(name, scene);
  }

  isRegistered(name: string): boolean {
    return this.registered.has(name);
  }

  /** Switches to a registered scene and passes `args` to its constructor. Calls back when the player can use it. */
  open(name: string, args: unknown[], callback: () => void): void {
    this.replaceScene(new SceneProxy(this.registered.get(name)!, args), callback);
  }

  /** Calls back when the player can use the new scene. */
  replaceScene(next: SceneClass | LateScene | SceneProxy | FixedWidthScene, callback: () => void = noop): void {
    const { metha, notification } = quarvel;
    const target = typeof next === 'function' || 'load' in next ? new SceneProxy(next) : next;
    // A mark for the browser's developer tools and the benchmark of the start.
    if (target instanceof SceneProxy) target.whenLoaded(() => performance.mark('scene built'));
    if (!metha.isFocused()) metha.debugMessage(`Trying to replace scene without user focus! ${target.sceneName}`);
    const old = this.runningScene();
    if (old) {
      old.onReplace();
      old.replacing = true;
    }
    notification.remove();
    this.fitWidth(target.isWide);
    const curtain = needsCurtain(target.isWide);
    let scene: FixedWidthScene;
    const close: Step = (goOn) => {
      FixedWidthScene.canDistractChangeSize = false;
      if (!curtain) goOn();
      else {
        const silent = String(metha.focus).startsWith('refreshSceneOnChangeSize');
        TransitionAnimation.close(goOn, { silent });
        const { scene: covered } = director;
        if (covered instanceof LoaderScene || isFixedWidthScene(covered)) covered.onTransitionAnimationDidStart();
      }
    };
    const wait: Step = (goOn) => {
      const take = (loaded: FixedWidthScene) => {
        scene = loaded;
        goOn();
      };
      if (target instanceof SceneProxy) target.whenLoaded(take);
      else take(target);
    };
    const run: Step = (goOn) => {
      if (curtain) TransitionAnimation.moveTo(scene);
      this.runScene(scene, goOn);
    };
    const open: Step = (goOn) => {
      if (curtain) TransitionAnimation.open(goOn);
      else goOn();
    };
    metha.compound(callback, [close, wait, run, open, (goOn) => this.finish(goOn)]);
  }

  /** Calls back in the frame that shows the scene. A page in a background tab draws none until the player opens it. */
  runScene(scene: FixedWidthScene, callback: () => void = noop): void {
    director.runScene(scene);
    const stop = director.onAfterUpdate(() => {
      stop();
      callback();
    });
  }

  runningScene(): FixedWidthScene | undefined {
    return isFixedWidthScene(director.scene) ? director.scene : undefined;
  }

  /** True when the window was resized while the scene couldn't handle it. */
  hasPendingSize(): boolean {
    return FixedWidthScene.changedSize || FixedWidthScene.changedOrientation;
  }

  applyPendingSize(): void {
    const force = FixedWidthScene.changedOrientation;
    FixedWidthScene.changedOrientation = false;
    FixedWidthScene.changedSize = false;
    this.runningScene()?.onChangeSize({ force });
  }

  /** True before the first scene of the game. */
  isLoaderScene(): boolean {
    return !director.scene || director.scene instanceof LoaderScene;
  }

  /** Calls back as soon as the first scene of the game is visible. Messages before that would be lost. */
  whenShown(callback: () => void): void {
    if (this.isLoaderScene()) this.waiting.push(callback);
    else callback();
  }

  /** True when the running scene can contain windows. */
  isSceneShown(): boolean {
    return this.runningScene() !== undefined;
  }

  reset(): void {
    TransitionAnimation.reset();
  }

  private fitWidth(isWide: boolean): void {
    if (isWide && this.sceneMaxWidthToRestore === undefined) {
      this.sceneMaxWidthToRestore = SIZES.SCENE_MAX_WIDTH;
      Resolution.setupDesignResolution({ sceneMaxWidthOverride: WIDEST_SCENE });
    } else if (!isWide && this.sceneMaxWidthToRestore !== undefined) {
      Resolution.setupDesignResolution({ sceneMaxWidthOverride: this.sceneMaxWidthToRestore });
      this.sceneMaxWidthToRestore = undefined;
      this.narrowContent();
    }
  }

  /** Gives the wide scene's content the usual size: the next scene places itself by it in its constructor. */
  private narrowContent(): void {
    const running = this.runningScene();
    if (!running) return;
    running.scene.resizeScale = 1;
    running.scene.setContentSize(running.width, running.scene.height);
  }

  /** Handles resizes during the change of scenes. */
  private finish(goOn: () => void): void {
    quarvel.newSceneStack = undefined;
    FixedWidthScene.canDistractChangeSize = true;
    if (this.hasPendingSize()) this.applyPendingSize();
    for (const callback of this.waiting.splice(0)) callback();
    goOn();
  }
}

function needsCurtain(isWide: boolean): boolean {
  return !isWide && !quarvel.flags.noTransitionAnimation && !findSource().playableAd;
}
