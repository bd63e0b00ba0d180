import { hasShaders, type Node, setEffect } from '../../../engine';

/** Takes the colours out of a picture or figure, or gives them back. Where that can't be drawn, it turns pale. */
export function convertToGrayScale(node: Node & { spine?: Node }, { restore = false } = {}): void {
  const target = node.spine ?? node;
  if (hasShaders()) setEffect(target, restore ? undefined : 'grayscaleSprite');
  else target.opacity = restore ? 255 : 150;
}
