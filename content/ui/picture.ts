import type { Picture } from '../source';

/** Shorthand for an image of a sprite sheet. */
export const picture = (key: string, width: number, height: number, svg: () => string): Picture => ({
  key,
  width,
  height,
  svg,
});
