import {
  type ByMode,
  type Coordinate,
  delay,
  fadeOut,
  moveBy,
  type Node,
  removeSelf,
  Sprite,
  sequence,
  show,
  spawn,
} from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { Layout } from '../layout/Layout';
import { generateTTFText } from '../text/generateTTFText';
import { flightStyle } from './flightStyle';

export interface DeltaOptions {
  /** Initial position. */
  x?: ByMode<Coordinate>;
  y?: ByMode<Coordinate>;
  /** Distance of the rise. */
  dy?: number;
  parent?: Node;
  zOrder?: number;
  font?: FontStyle;
  icon?: string;
  iconScale?: number;
  /** Duration in seconds. */
  delay?: number;
  duration?: number;
}

/** Shows a change as a number that rises and fades. Without `parent`, the caller adds the returned node. */
export function animateDelta(delta: number, options: DeltaOptions = {}): Node | undefined {
  if (!delta) return undefined;
  const { x = 0, y = 0, dy = flightStyle.delta.y, parent, zOrder, duration = 2 } = options;
  const number = createNumber(delta, options);
  number.setPositionRound(x, y);
  number.visible = false;
  parent?.addChild(number, zOrder);
  const rise = spawn(moveBy(duration, 0, dy), fadeOut(duration));
  number.runAction(sequence(delay(options.delay ?? 0), show(), rise, removeSelf()));
  return number;
}

function createNumber(delta: number, { font = FONTS.WHITE_TEXT ?? FONTS.TEXT!, icon, iconScale }: DeltaOptions): Node {
  const text = generateTTFText(delta > 0 ? `+${delta}` : `${delta}`, font);
  if (!icon) return text;
  const image = new Sprite(icon);
  if (iconScale) image.setScale(iconScale);
  return new Layout([text, image], { margin: flightStyle.delta.icon.margin });
}
