import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import type { Shade } from '../draw/palette';

/** A face as a player's avatar, 120 wide and high. */
export function face(name: string, [from, to]: Shade): string {
  return (
    `<clipPath id="face"><rect width="120" height="120" rx="20"/></clipPath><g clip-path="url(#face)">` +
    `<rect width="120" height="120" fill="${vertical(from, to)}"/>${emojiAt(name, { x: 60, y: 70, size: 112 })}</g>`
  );
}
