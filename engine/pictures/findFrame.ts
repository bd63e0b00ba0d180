import { Texture } from 'pixi.js';
import { engineHooks } from '../hooks';
import { SpriteFrame } from './SpriteFrame';
import { spriteFrames } from './spriteFrames';
import { textures } from './textures';

/** A frame, its name (also with "#"), a link into a bundle, or the path of a loaded image. */
export type FrameSource = SpriteFrame | string;

export const noFrame = new SpriteFrame('', Texture.EMPTY);
const reported = new Set<string>();

/** The frame that is meant; one without a picture, and one report, when there is none. */
export function findFrame(source: FrameSource): SpriteFrame {
  if (source instanceof SpriteFrame) return source;
  if (!source) {
    engineHooks.report(new Error(`broken frame: ${source}`));
    return noFrame;
  }
  const frame = spriteFrames.get(source);
  if (frame) return frame;
  // A link may lead to a whole image, too.
  const image = textures.get((source.startsWith('@') && engineHooks.resolveFrame(source)) || source);
  if (image) return new SpriteFrame(source, image);
  if (!reported.has(source)) {
    reported.add(source);
    engineHooks.report(new Error(`There is no picture ${source}`));
  }
  // The link stays, so that the picture can appear once its bundle is there.
  return noFrame.linked(source.startsWith('@') ? source : '', '');
}
