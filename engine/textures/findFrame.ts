import { Texture } from 'pixi.js';
import { engineHooks } from '../hooks';
import { SpriteFrame } from './SpriteFrame';
import { spriteFrames } from './spriteFrames';
import { textures } from './textures';

/** A frame, its name (also with "#"), a link into a bundle, or the path of a loaded image. */
export type FrameSource = SpriteFrame | string;

export const noFrame = new SpriteFrame('', Texture.EMPTY);
const reported = new Set<string>();

/** Returns the frame. If it is missing, returns an empty one and reports it once. */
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
    engineHooks.report(new Error(`Frame not found: ${source}`));
  }
  // Keeps the link, so that the frame can appear once its bundle is loaded.
  return noFrame.linked(linkIn(source), '');
}

/** Returns the frame that a name or link currently leads to. */
export function lookUpFrame(source: string): SpriteFrame | undefined {
  const frame = spriteFrames.get(source);
  if (frame) return frame;
  const link = linkIn(source);
  const path = link ? engineHooks.resolveFrame(link) : source;
  const image = path && textures.get(path);
  return image ? new SpriteFrame(path, image).linked(link) : undefined;
}

const linkIn = (source: string): string => (source.startsWith('@') ? source : '');
