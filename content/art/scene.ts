import { emoji, type PieceOptions } from '../draw/emoji';
import { contactShadow } from '../draw/shadows';
import type { Picture } from '../source';

/** A drawing of the game's own: SVG markup that stands on (0, 0), with its size. */
export interface Drawn {
  width: number;
  height: number;
  svg: () => string;
}

export interface Look extends Pick<PieceOptions, 'rotate' | 'flip' | 'stretch' | 'opacity' | 'recolour' | 'crop'> {
  /** Height above the ground. */
  lift?: number;
  /** Width of the shadow as a fraction of the object's width; 0 for none. */
  shadow?: number;
  /** Changes the drawing order among objects at the same distance: negative ones are drawn first. */
  order?: number;
}

/** An object in a small scene: its art, position and width. */
export interface Thing extends Look {
  art: string | Drawn;
  /** Pixels to the right of the cell's centre (`x`) and away from the player (`y`). */
  x: number;
  y: number;
  size: number;
}

/** Places an object on the ground. `art` is the name of a source image, or a drawing. */
export function at(art: string | Drawn, x: number, y: number, size?: number, look: Look = {}): Thing {
  return { art, x, y, size: size ?? (typeof art === 'string' ? 100 : art.width), ...look };
}

/** Places an object on top of others: without a shadow, and drawn after them. */
export function on(art: string | Drawn, x: number, lift: number, size?: number, look: Look = {}): Thing {
  return at(art, x, 0, size, { lift, shadow: 0, order: 1, ...look });
}

/**
 * Creates the image of a scene, cropped to its content but at least as large as `least`. Distant objects are drawn
 * first.
 */
export function scenePicture(key: string, things: Thing[], least = { width: 0, height: 0 }): Picture {
  const boxes = things.map(boxOf);
  const sides = {
    left: Math.min(...boxes.map((box) => box.left)),
    right: Math.max(...boxes.map((box) => box.right)),
    top: Math.max(...boxes.map((box) => box.top)),
    bottom: Math.min(...boxes.map((box) => box.bottom)),
  };
  const wider = Math.max(0, least.width - sides.right + sides.left) / 2;
  const left = Math.floor(sides.left - wider);
  const width = Math.ceil(sides.right + wider) - left;
  const bottom = Math.floor(sides.bottom);
  const top = Math.ceil(Math.max(sides.top, bottom + least.height));
  const height = top - bottom;
  return {
    key,
    width,
    height,
    foot: { x: -left / width, y: -bottom / height },
    svg: () => `<g transform="translate(${-left} ${top})">${drawScene(things)}</g>`,
  };
}

/** Draws objects around (0, 0), the distant ones first. Their shadows lie under all of them. */
export function drawScene(things: readonly Thing[], shadowColor?: string): string {
  const sorted = things
    .map((thing, index) => ({ thing, index }))
    .sort((a, b) => (a.thing.order ?? 0) - (b.thing.order ?? 0) || b.thing.y - a.thing.y || a.index - b.index)
    .map(({ thing }) => thing);
  return sorted.map((thing) => shadowOf(thing, shadowColor)).join('') + sorted.map(draw).join('');
}

const heightOf = ({ art, size, stretch }: Thing) =>
  (typeof art === 'string' ? size : (art.height * size) / art.width) * (stretch?.y ?? 1);

const widthOf = ({ size, stretch }: Thing) => size * (stretch?.x ?? 1);

const shadowWidth = (thing: Thing) => widthOf(thing) * (thing.shadow ?? (thing.lift ? 0 : 0.95));

/**
 * Returns the rectangle of an object, with y upwards. Source images have a small free border; the outlines of drawings
 * exceed their size slightly.
 */
function boxOf(thing: Thing) {
  const { art, x, y, lift = 0, rotate = 0 } = thing;
  const margin = typeof art === 'string' ? -0.04 * thing.size : 5;
  const width = widthOf(thing) + 2 * margin;
  const height = heightOf(thing) + 2 * margin;
  const turn = (Math.abs(rotate) * Math.PI) / 180;
  const wide = Math.abs(width * Math.cos(turn)) + Math.abs(height * Math.sin(turn));
  const high = Math.abs(width * Math.sin(turn)) + Math.abs(height * Math.cos(turn));
  const middle = y + lift + heightOf(thing) / 2;
  const shadow = shadowWidth(thing) / 2;
  return {
    left: x - Math.max(wide / 2, shadow),
    right: x + Math.max(wide / 2, shadow),
    top: middle + high / 2,
    bottom: Math.min(middle - high / 2, shadow ? y - shadow / 2 : Number.POSITIVE_INFINITY),
  };
}

function shadowOf(thing: Thing, color?: string): string {
  const width = shadowWidth(thing);
  return width ? contactShadow(thing.x, -thing.y - 4, width, { color }) : '';
}

function draw(thing: Thing): string {
  const { art, x, y, size, lift = 0, rotate = 0, flip, stretch, opacity = 1 } = thing;
  const [footX, footY] = [x, -(y + lift)];
  if (typeof art === 'string') return emoji(art, { ...thing, x: footX, y: footY });
  const scale = size / art.width;
  const turn = rotate ? ` rotate(${rotate} 0 ${-heightOf(thing) / 2})` : '';
  return (
    `<g transform="translate(${footX} ${footY})${turn} scale(${(flip ? -1 : 1) * scale * (stretch?.x ?? 1)} ${scale * (stretch?.y ?? 1)})"` +
    `${opacity < 1 ? ` opacity="${opacity}"` : ''}>${art.svg()}</g>`
  );
}
