import { hasEffect, type Node, setEffect } from '../../../engine';

/** Makes a node greyscale, or restores its colours. Where the device can't, the node becomes transparent. */
export function convertToGrayScale(node: Node & { spine?: Node }, { restore = false } = {}): void {
  const target = node.spine ?? node;
  if (hasEffect('grayscaleSprite')) setEffect(target, restore ? undefined : 'grayscaleSprite');
  else target.opacity = restore ? 255 : 150;
}
