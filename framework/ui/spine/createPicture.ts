import { type Node, Sprite } from '../../../engine';
import { Spine } from './Spine';

/** A picture in a style table: an animation or, in bundles without it, an image. */
export interface PictureStyle {
  json?: string;
  /** Played once, before `idle` loops. */
  open?: string;
  idle?: string;
  image?: string;
}

/** Returns undefined when the game has neither. */
export function createPicture({ json, open, idle = 'idle', image }: PictureStyle): Node | undefined {
  if (!json || !Spine.isAnimationLoaded(json)) return image ? new Sprite(image) : undefined;
  const figure = new Spine(json);
  if (open) figure.setAnimationAndIdleAfter(open, idle);
  else figure.setIdle(idle);
  return figure;
}
