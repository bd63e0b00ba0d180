import { Node, type Point, type Size } from '../../../engine';
import { quarvel } from '../../quarvel';
import { createScale9Sprite } from '../sprites/createScale9Sprite';
import { Scale9Rect } from '../sprites/getScale9Insets';
import type { WindowOptions } from './WindowOptions';
import { type WindowStyle, windowStyle } from './windowStyle';

export const hasBackground = (styles: WindowStyle, { noBackground }: WindowOptions): boolean =>
  !(noBackground || styles.noBackground);

/** Creates the frame around a content, not yet scaled to the scene. */
export function createFrame(content: Size, styles: WindowStyle, options: WindowOptions): Node {
  const frame = hasBackground(styles, options) ? createBackground(styles, options) : new Node();
  const { width, height } = measureFrame(content, styles, options);
  frame.setContentSize(width, height);
  frame.setAnchorPoint2();
  if (hasBackground(styles, options)) addInnerBackground(frame, styles);
  return frame;
}

/** Returns the distance between the frame and its content. */
export function getBorder(styles: WindowStyle, options: WindowOptions): Point {
  const { adjustToContent, noBackground } = options;
  const keepsSize = [styles.noBackground, noBackground].some((value) => typeof value === 'object' && value.keepSize);
  const hasBorderX = hasBackground(styles, options) && !adjustToContent;
  const hasBorderY = (hasBackground(styles, options) || keepsSize) && !adjustToContent;
  return { x: hasBorderX ? styles.Border.x : 0, y: hasBorderY ? styles.Border.y : 0 };
}

function measureFrame({ width, height }: Size, styles: WindowStyle, options: WindowOptions): Size {
  const { extraWidth = 0, extraHeight = 0 } = options;
  const border = getBorder(styles, options);
  return {
    width: Math.max(options.minWidth ?? windowStyle.minWidth, width + 2 * border.x + extraWidth),
    height: Math.max(options.minHeight ?? windowStyle.minHeight, height + 2 * border.y + extraHeight),
  };
}

function createBackground({ Background }: WindowStyle, { windowBg, level }: WindowOptions): Node {
  const image = windowBg ?? Background.image;
  const background = createScale9Sprite(
    quarvel.skins.getSlot<string>('windowBg', { image, level }) ?? image,
    Background.scale9,
  );
  if (Background.opacity !== undefined) background.opacity = Background.opacity;
  return background;
}

function addInnerBackground(frame: Node, { Background: { inner } }: WindowStyle): void {
  if (!inner) return;
  const sprite = createScale9Sprite('@main#frame#window_inner_bg_png');
  sprite.setContentSize(frame.width - 2 * inner.padding.x, frame.height - 2 * inner.padding.y);
  sprite.setPositionRound(inner.x, inner.y);
  frame.addChild(sprite);
}

/** Adds an image that covers the content. */
export function addForeground(content: Node, image: string): Node {
  const sprite = createScale9Sprite(image, Scale9Rect.TwoPixelXY);
  sprite.setAnchorPoint(0, 0);
  sprite.setContentSize(content.width, content.height);
  content.addChild(sprite, 1);
  return sprite;
}
