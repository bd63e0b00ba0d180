import type { NineSliceSprite } from 'pixi.js';
import type { Size } from '../geometry';
import type { SpriteFrame } from './SpriteFrame';

/** Sizes of the parts that aren't stretched: the corners and, in one direction, the edges. */
export interface Insets {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

/** Stretches an image as if it still had its transparent borders, although the sheet contains only the trimmed part. */
export function stretchSprite(sprite: NineSliceSprite, frame: SpriteFrame, insets: Insets, size: Size): void {
  const { trim, orig } = frame.texture;
  const { x, y, width, height } = trim ?? orig;
  const across = stretch(orig.width, x, width, insets.left, insets.right, size.width);
  const down = stretch(orig.height, y, height, insets.top, insets.bottom, size.height);
  sprite.texture = frame.texture;
  sprite.leftWidth = across.first;
  sprite.rightWidth = across.last;
  sprite.topHeight = down.first;
  sprite.bottomHeight = down.last;
  sprite.setSize(across.length, down.length);
  // The position belongs to the node, so the anchor moves the texture up from the lower left corner.
  sprite.anchor.set(-across.start / across.length || 0, (size.height - down.start) / down.length || 0);
}

/** Returns the position of a part along one axis, and the unstretched length of its ends. */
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
