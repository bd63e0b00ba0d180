import {
  bezierTo,
  call,
  delay,
  fadeTo,
  moveBy,
  Node,
  type Point,
  rotateBy,
  Sprite,
  scaleTo,
  sequence,
  spawn,
} from '../../../engine';
import { noop } from '../../core/noop';
import { styleTable } from '../../core/styles/styles';
import { missionTypes } from '../../data/missionTypes';
import { quarvel } from '../../quarvel';
import { isLinkLoaded } from '../../resources/virtualLinks';
import { Missions } from '../Missions';

export const missionAnimationStyle = styleTable('MissionAnimationView', {
  bezierLength: 250,
  /** Units per second. */
  flySpeed: 1500,
  upY: 100,
  scale: 1,
  /** Heights that the path to a target gains in its first and second half. */
  flyTo: { first: 300, second: 300 },
});

const SOUND_THROTTLE_MS = 20;
/** Seconds between the starts of two items, and within which all have started. */
const STAGGER = 0.2;
const LONGEST_STAGGER = 3;

const { TYPE_COMBO, TYPE_COLLECT_MARK, TYPE_BURN_NEARBY, TYPE_LETTER } = missionTypes;
/** Items that fly to a target inside a level. The others burst there as in the victory window. */
const flyingTypes: readonly unknown[] = [TYPE_COLLECT_MARK, TYPE_BURN_NEARBY, TYPE_LETTER];
const kinds: readonly unknown[] = ['gold', TYPE_COMBO, ...flyingTypes];

export interface BurstOptions {
  beginPos: Point;
  /** Number of items; 1 by default. */
  amount?: number;
  /** True in the victory window, where the items burst instead of flying to a target. */
  victory?: boolean;
  /** Overrides the icon of the mission. */
  icon?: string;

  // Only for items that fly to a target
  targetPos?: Point;
  beginScale?: number;
  targetScale?: number;
  finalScale?: number;
  callback?: () => void;
}

/** One item that a level pays into a mission, flying over the scene. */
export class MissionAnimationView extends Node {
  /** Lets items of a tournament type, or "gold", fly. Does nothing for other kinds. */
  static show(kind: number | 'gold', parent: Node, options: BurstOptions): void {
    if (!kinds.includes(kind)) return;
    const { amount = 1, victory = false, icon } = options;
    for (let id = 0; id < amount; id++) {
      const view = new MissionAnimationView(icon ?? findIcon(kind, id));
      parent.addChild(view, 100);
      if (victory || !flyingTypes.includes(kind)) view.burst(id, amount, options);
      else view.flyTo(options);
    }
  }

  private constructor(icon: string) {
    super();
    const sprite = new Sprite(icon);
    sprite.setScale(missionAnimationStyle.scale);
    this.addChild(sprite);
    this.cascadeOpacity = true;
  }

  private burst(id: number, amount: number, { beginPos }: BurstOptions): void {
    const { bezierLength: length } = missionAnimationStyle;
    // Never straight down: the sideways offset is at least half the length.
    const offset = length * (0.5 + Math.random() / 2) * (Math.random() < 0.5 ? -1 : 1);
    const end = { x: beginPos.x + offset, y: beginPos.y - 2 * length };
    const path = {
      control1: { x: beginPos.x, y: beginPos.y + length * (1.5 + Math.random() / 2) },
      control2: { x: end.x, y: end.y + length },
      end,
    };
    this.setPosition(beginPos.x, beginPos.y);
    this.setScale(0);
    const flight = spawn(
      scaleTo(0.3, 0.8),
      bezierTo(2, path),
      rotateBy(2, 360 * Math.sign(offset)),
      sequence(delay(1.5), fadeTo(0.5, 0)),
    );
    const wait = delay(id * Math.min(STAGGER, LONGEST_STAGGER / amount));
    this.runAction(sequence(wait, playSound('boom_effect'), flight, this.end()));
  }

  private flyTo({ beginPos, targetPos = beginPos, callback, beginScale = 1, ...scales }: BurstOptions): void {
    const { flySpeed, upY, flyTo } = missionAnimationStyle;
    const { targetScale = beginScale, finalScale = targetScale } = scales;
    const start = { x: beginPos.x, y: beginPos.y + upY };
    const above = { x: targetPos.x, y: targetPos.y + flyTo.second };
    const control1 = { x: (start.x + above.x) / 2, y: (start.y + above.y) / 2 + flyTo.first };
    const height = Math.abs(targetPos.y - start.y) + flyTo.first + flyTo.second;
    const seconds = Math.hypot(targetPos.x - start.x, height) / flySpeed;
    this.setPosition(beginPos.x, beginPos.y);
    this.setScale(beginScale);
    const rise = spawn(scaleTo(0.3, targetScale), moveBy(0.3, 0, upY));
    const flight = spawn(
      scaleTo(seconds, finalScale),
      bezierTo(seconds, { control1, control2: above, end: targetPos }),
    );
    this.runAction(sequence(rise, flight, playSound('cell_collect_effect'), this.end(callback)));
  }

  private end(callback = noop) {
    return call(() => {
      this.removeFromParent();
      callback();
    });
  }
}

const playSound = (name: string) =>
  call(() => void quarvel.audio.playSound(`@missions#url#${name}`, { throttle: SOUND_THROTTLE_MS }));

function findIcon(kind: number | 'gold', id: number): string {
  if (kind === 'gold') return '@menubar#frame#coin_png';
  const { skins } = quarvel;
  const usual = Missions.findIcon(kind) ?? '';
  if (kind === TYPE_COLLECT_MARK) return skins.getSlot('missionMarkIcon', { type: kind }) ?? usual;
  if (kind !== TYPE_LETTER) return usual;
  const type = id % (Missions.entries.get(kind)?.STAR_TYPES_AMOUNT ?? 2);
  const star = skins.getSlot<string>('missionStar', { type }) ?? `@game#frame#mission_star${type}_png`;
  // Only some games have images for the types of stars.
  return isLinkLoaded(star) ? star : usual;
}
