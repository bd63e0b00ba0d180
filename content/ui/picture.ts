import type { Picture } from '../source';

/** A picture of a sheet in one line. */
export const picture = (key: string, width: number, height: number, svg: () => string): Picture => ({
  key,
  width,
  height,
  svg,
});
