import { call, delay, director, listenMouse, listenTouch, Node, removeSelf, sequence } from '../../../engine';
import { once } from '../../core/once';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { Spine } from '../../ui/spine/Spine';
import { LoadingSign, type LoadingSignStyle } from './LoadingSign';

const JSON_LINK = '@transition#json#transition_json';
const Z_ORDER = 1000;
/** Speed of an invisible transition. */
const SILENT_SPEED = 1000;
/** Speed in debug mode while the key D is held. */
const SLOW_SPEED = 0.1;

export const transitionStyle = styleTable('TransitionAnimation', {
  /** Delay of the spinner in seconds, or false for none. */
  loading: { delay: 0.5, y: -400, textPos: { x: 0, y: 60 } } as LoadingSignStyle | false,
  open: { delay: 0.5 },
  beforeOpen: { delay: 0.2 },
});

const usualSpeed = () => (quarvel.keyboardController?.isPressed('d') ? SLOW_SPEED : 1);

/** The curtain between two scenes. It closes over the old one and opens over the new one. */
export class TransitionAnimation extends Node {
  /** A closed curtain that waits for the new scene. */
  private static closed?: TransitionAnimation;

  private readonly curtain = new Spine(JSON_LINK);
  private listeners: { remove(): void }[] = [];
  private sign?: LoadingSign;

  private constructor() {
    super();
    this.addChild(this.curtain);
    const skins = Spine.getSkins(JSON_LINK).filter((name) => name !== 'default');
    if (skins.length) this.curtain.setSkin(skins[quarvel.user.getVirtualLevel() % skins.length]!);
    quarvel.eventBus.on('changeSceneSize', () => this.center(), this);
  }

  /** Closes a curtain over the running scene and calls back when it has closed. */
  static close(done: () => void, { silent = false } = {}): void {
    quarvel.bundleLoader.loadBundle('transition', {
      onSuccess: () => {
        const { scene } = director;
        if (!scene) {
          done();
          return;
        }
        const curtain = new TransitionAnimation();
        curtain.cover(scene);
        curtain.play('close', silent ? SILENT_SPEED : usualSpeed(), () => {
          // The old scene's game has ended: block touches, except in windows that report problems.
          curtain.takeTouches(() => !quarvel.windows.isActive());
          curtain.sway();
          done();
        });
        TransitionAnimation.reset();
        TransitionAnimation.closed = curtain;
        const { loading } = transitionStyle;
        if (loading && !quarvel.scenes.isLoaderScene()) curtain.sign = new LoadingSign(curtain, loading);
      },
    });
  }

  /** Moves the closed curtain to the next scene. Call it before the director cleans up the old one. */
  static moveTo(scene: Node): void {
    TransitionAnimation.closed?.cover(scene);
  }

  /** Opens the closed curtain and calls back when the player can use the scene. */
  static open(done: () => void): void {
    const curtain = TransitionAnimation.closed;
    TransitionAnimation.closed = undefined;
    if (!curtain) {
      done();
      return;
    }
    const finish = once(() => {
      curtain.freeTouches();
      done();
    });
    curtain.sign?.hide();
    curtain.runAction(
      sequence(
        delay(transitionStyle.beforeOpen.delay),
        call(() =>
          curtain.play('open', usualSpeed(), () => {
            finish();
            curtain.runAction(removeSelf());
          }),
        ),
        delay(transitionStyle.open.delay),
        call(finish),
      ),
    );
  }

  /** Removes a closed curtain. */
  static reset(): void {
    TransitionAnimation.closed?.removeFromParent();
    TransitionAnimation.closed = undefined;
  }

  /** Covers a scene completely and blocks touches. */
  private cover(scene: Node): void {
    this.removeFromParent({ cleanup: false });
    this.center();
    scene.addChild(this, Z_ORDER);
    this.takeTouches(() => true);
  }

  private takeTouches(isTaken: () => boolean): void {
    const stop = (mouse: { stop(): void }) => {
      if (isTaken()) mouse.stop();
    };
    this.freeTouches();
    this.listeners = [listenTouch(this, { onBegan: isTaken }), listenMouse(this, { onMove: stop, onWheel: stop })];
  }

  /** Called again after a resize. */
  private center(): void {
    const { width, height } = director.size;
    this.setPositionRound(width / 2, height / 2);
  }

  private freeTouches(): void {
    for (const listener of this.listeners) listener.remove();
    this.listeners = [];
  }

  /** Plays an idle animation while the next scene loads. */
  private sway(): void {
    this.curtain.setTimeScale(1);
    this.curtain.setIdle('closed');
  }

  private play(name: 'open' | 'close', speed: number, done: () => void): void {
    this.curtain.setTimeScale(speed);
    this.curtain.setCompleteListenerOnce(done);
    this.curtain.setAnimation(0, name);
    quarvel.audio.playSound(`@main#url#transition_${name}_effect`);
  }
}
