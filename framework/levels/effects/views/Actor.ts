import {
  type ByMode,
  delay,
  forMode,
  Node,
  type Placement,
  type Point,
  type Size,
  scaleTo,
  sequence,
} from '../../../../engine';
import { noop } from '../../../core/noop';
import { styleTable } from '../../../core/styles/styles';
import { levels } from '../../../levelsNamespace';
import { playSound } from '../../../ui/effects/playSound';
import { Spine } from '../../../ui/spine/Spine';
import { ACTOR_ANIMATIONS, type ActorAnimation, ActorState } from '../ActorState';

export const actorStyle = styleTable('Actor', {
  /** Seconds between the start of an action and its sound. */
  sfx: { delay: 0.7 },
});

export interface ActorOptions {
  size: Size;
  position?: ByMode<Placement>;
  /** A position for each number of boosters in the running game, in place of `position`. */
  boostersAmountPosition?: readonly ByMode<Placement>[];
  scales?: ByMode<number>;
  /** Factors on top of `scales`; -1 mirrors the character. */
  scaleX?: number;
  scaleY?: number;
  /** Link of the skeletal animation. */
  spine: string;
  skin?: string;
  /** Offset of the animation from the middle; without it, the character stands at the bottom. */
  spinePosition?: Point;
  /** Sounds by animation. */
  sfx?: Partial<Record<ActorAnimation, string>>;
}

interface ActionOptions {
  noSFX?: boolean;
  sfxDelay?: number;
  /** The loop after the action. */
  idleAnimation?: string;
  /** Called at the end of the action; never when the action is refused. */
  callback?: () => void;
}

/** A game whose boosters change the place of the character. */
interface BoosterGame {
  boosters?: { amountAvailable(): number };
}

/**
 * A fighting character of a level. It idles, and `animate` makes it act once: `actor.animate('attack1')`. A dead
 * character reacts only to "revive".
 */
export class Actor extends Node {
  static readonly ANIMATIONS = ACTOR_ANIMATIONS;

  private readonly state = new ActorState();
  private readonly spine: Spine;
  private readonly restScale: Point;

  constructor(private readonly options: ActorOptions) {
    super();
    const { size, position, boostersAmountPosition, scales = 1, scaleX = 1, scaleY = 1 } = options;
    const { spine, skin, spinePosition } = options;
    this.setContentSize2(size);
    this.setAnchorPoint2();
    this.restScale = { x: forMode(scales) * scaleX, y: forMode(scales) * scaleY };
    this.setScale(this.restScale.x, this.restScale.y);
    const place = boostersAmountPosition?.[countBoosters()] ?? position;
    if (place) this.setPositionRound(place);
    this.spine = new Spine(spine);
    if (skin) this.spine.setSkin(skin);
    const { x, y } = spinePosition ?? { x: 0, y: (this.spine.height - this.height) / 2 };
    this.put(this.spine, { x, y });
    this.spine.setIdle('idle');
  }

  /** Plays an animation once. Ignored while a more important one plays. */
  animate(name: ActorAnimation, options: ActionOptions = {}): void {
    const { state } = this;
    if (!state.start(name)) return;
    const { noSFX, sfxDelay = actorStyle.sfx.delay, callback = noop } = options;
    const { idleAnimation = state.alive ? 'idle' : 'die_idle' } = options;
    const sound = this.options.sfx?.[name];
    // `shake` stops the actions of this node.
    if (sound && !noSFX) this.spine.runAction(sequence(delay(sfxDelay), playSound(sound)));
    this.spine.setAnimation(0, name);
    this.spine.setCompleteListener(() => {
      this.spine.setCompleteListener();
      state.finish();
      this.spine.setAnimation(0, idleAnimation, true);
      callback();
    });
  }

  /** Squashes the character for a moment, when it is hit. */
  shake(): void {
    const { x, y } = this.restScale;
    this.stopAllActions();
    this.setScale(x, y);
    this.runAction(sequence(scaleTo(0.1, 1.07 * x, 0.93 * y), scaleTo(0.05, x, y)));
  }
}

const countBoosters = () => (levels.currentGame as BoosterGame | undefined)?.boosters?.amountAvailable() ?? 0;
