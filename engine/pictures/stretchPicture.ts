import type { NineSliceSprite } from 'pixi.js';
import type { Size } from '../geometry';
import type { SpriteFrame } from './SpriteFrame';

/** How far the parts reach into the picture that keep their size: the corners and, one way, the edges. */
export interface Insets {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

/** Stretches a picture as it was drawn, with its empty borders, though its sheet holds only the part within them. */
export function stretchPicture(picture: NineSliceSprite, frame: SpriteFrame, insets: Insets, size: Size): void {
  const { trim, orig } = frame.texture;
  const { x, y, width, height } = trim ?? orig;
  const across = stretch(orig.width, x, width, insets.left, insets.right, size.width);
  const down = stretch(orig.height, y, height, insets.top, insets.bottom, size.height);
  picture.texture = frame.texture;
  picture.leftWidth = across.first;
  picture.rightWidth = across.last;
  picture.topHeight = down.first;
  picture.bottomHeight = down.last;
  picture.setSize(across.length, down.length);
  // The picture's own place belongs to its node, so the anchor moves it: up from the lower left corner.
  picture.anchor.set(-across.start / across.length || 0, (size.height - down.start) / down.length || 0);
}

/** Where a part of the picture comes to lie along one axis, and how much of its ends keeps its size. */
function stretch(full: number, start: number, length: number, first: number, last: number, target: number) {
  const fixed = first + last;
  const shrink = fixed > target ? target / fixed : 1;
  const place = (at: number): number => {
    if (at <= first) return at * shrink;
    if (at >= full - last) return target - (full - at) * shrink;
    return first * shrink + ((at - first) / (full - fixed)) * (target - fixed * shrink);
  };
  const end = start + length;
  return {
    start: place(start),
    length: Math.max(0, place(end) - place(start)),
    first: Math.max(0, first - start),
    last: Math.max(0, end - full + last),
  };
}
