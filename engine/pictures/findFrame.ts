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
  const frame = lookUpFrame(source);
  if (frame) return frame;
  if (!reported.has(source)) {
    reported.add(source);
    engineHooks.report(new Error(`There is no picture ${source}`));
  }
  // The link stays, so that the picture can appear once its bundle is there.
  return noFrame.linked(linkIn(source), '');
}

/** What a name or a link leads to at this moment: a part of a sheet, or a whole image. */
export function lookUpFrame(source: string): SpriteFrame | undefined {
  const frame = spriteFrames.get(source);
  if (frame) return frame;
  const link = linkIn(source);
  const path = link ? engineHooks.resolveFrame(link) : source;
  const image = path && textures.get(path);
  return image ? new SpriteFrame(path, image).linked(link) : undefined;
}

const linkIn = (source: string): string => (source.startsWith('@') ? source : '');
