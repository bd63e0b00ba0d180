import { type FrameSource, NineSlice, SpriteFrame, spriteFrames } from '../../../engine';
import { quarvel } from '../../quarvel';
import { getScale9Insets, type Scale9Kind } from './getScale9Insets';

/** Creates a nine-slice sprite, used for buttons, windows and bubbles. */
export function createScale9Sprite(source: FrameSource, kind?: Scale9Kind): NineSlice {
  const frame = source instanceof SpriteFrame ? source : spriteFrames.get(source);
  if (frame) return new NineSlice(frame, getScale9Insets(frame, kind));
  if (quarvel.config?.debugMode) throw new Error(`No scale9 sprite: ${source}`);
  return new NineSlice();
}
