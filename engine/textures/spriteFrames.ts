import { Rectangle, Texture } from 'pixi.js';
import { engineHooks } from '../hooks';
import { resources } from '../resources/resources';
import { type PlistValue, readPlist } from './readPlist';
import { SpriteFrame } from './SpriteFrame';
import { textures } from './textures';

interface PlistFrame {
  /** "{{x,y},{width,height}}" of the trimmed part in the sheet. */
  frame: string;
  /** "{x,y}" from the middle of the original image to the middle of the trimmed part, y upwards. */
  offset: string;
  /** "{width,height}" of the original image. */
  sourceSize: string;
}

const imageBeside = (path: string): Texture | undefined => {
  const name = path.replace(/\.plist$/, '');
  return textures.get(`${name}.png`) ?? textures.get(`${name}.webp`);
};

const numbersOf = (text: string): number[] => (text.match(/-?[\d.]+/g) ?? []).map(Number);

/** The frames of all loaded sheets, by name. */
class SpriteFrames {
  private readonly frames = new Map<string, SpriteFrame>();

  /** Adds the frames of a sheet. Its image has the same path with another extension. */
  add(list: string | PlistValue, texture?: Texture): void {
    const path = typeof list === 'string' && !list.startsWith('<') ? list : undefined;
    const data = path === undefined ? list : (resources.get(path) as string | PlistValue | undefined);
    const sheet = texture ?? (path === undefined ? undefined : imageBeside(path));
    if (!data || !sheet) {
      engineHooks.report(new Error(`Sprite sheet ${path ?? ''}: ${data ? 'image' : 'frame list'} not loaded`));
      return;
    }
    const { frames } = (typeof data === 'string' ? readPlist(data) : data) as unknown as {
      frames: Record<string, PlistFrame>;
    };
    for (const name in frames) this.frames.set(name, readFrame(name, frames[name]!, sheet));
  }

  /** Returns a frame by its name (a leading "#" is ignored) or by a link into a bundle. */
  get(name: string): SpriteFrame | undefined {
    const isLink = name.startsWith('@');
    const resolved = (isLink ? engineHooks.resolveFrame(name) : name)?.replace(/^#/, '');
    if (!resolved) return undefined;
    return this.frames.get(resolved)?.linked(isLink ? name : '', resolved);
  }

  has(name: string): boolean {
    return this.get(name) !== undefined;
  }

  /** Removes all frames of an image. */
  removeByTexture(path: string): void {
    const source = textures.get(path)?.source;
    for (const [name, { texture }] of this.frames) if (texture.source === source) this.frames.delete(name);
  }
}

function readFrame(name: string, { frame, offset, sourceSize }: PlistFrame, sheet: Texture): SpriteFrame {
  const [x = 0, y = 0, width = 0, height = 0] = numbersOf(frame);
  const [offsetX = 0, offsetY = 0] = numbersOf(offset);
  const [fullWidth = width, fullHeight = height] = numbersOf(sourceSize);
  const texture = new Texture({
    source: sheet.source,
    frame: new Rectangle(x, y, width, height),
    orig: new Rectangle(0, 0, fullWidth, fullHeight),
    trim: new Rectangle((fullWidth - width) / 2 + offsetX, (fullHeight - height) / 2 - offsetY, width, height),
    label: name,
  });
  return new SpriteFrame(name, texture);
}

export const spriteFrames = new SpriteFrames();
