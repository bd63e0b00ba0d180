import { type Node, type Point, type Size, Sprite } from '../../../engine';
import { isVirtualLink, parseVirtualLink } from '../../resources/virtualLinks';
import { createBox } from '../layout/createBox';
import { Spine } from './Spine';

/**
 * A picture in a style table: an animation or, in bundles without it, an image. `x` and `y` move it from the middle of
 * its box.
 */
export interface PictureStyle extends Partial<Size & Point> {
  json?: string;
  /** Played once, before `idle` loops. */
  open?: string;
  /** False to end after `open`. */
  idle?: string | false;
  image?: string;
}

/** Returns the bundles that a picture comes from. Games can take it from another bundle than the window's own. */
export const listPictureBundles = ({ json, image }: PictureStyle = {}): string[] =>
  [json, image].flatMap((link) => (isVirtualLink(link) ? [parseVirtualLink(link).bundle] : []));

/**
 * Returns undefined when the game has neither. With a width and a height, the picture is in the middle of a box of that
 * size: the size in an animation's file often isn't the visible one.
 */
export function createPicture({ width, height, x, y, ...style }: PictureStyle): Node | undefined {
  const picture = createFigure(style) ?? (style.image ? new Sprite(style.image) : undefined);
  if (!picture || !width || !height) return picture;
  const box = createBox({ width, height });
  box.put(picture, { x, y });
  return box;
}

function createFigure({ json, open, idle = 'idle' }: PictureStyle): Spine | undefined {
  if (!json || !Spine.isAnimationLoaded(json)) return undefined;
  const figure = new Spine(json);
  if (open && idle) figure.setAnimationAndIdleAfter(open, idle);
  else if (open) figure.setAnimation(0, open);
  else if (idle) figure.setIdle(idle);
  return figure;
}
