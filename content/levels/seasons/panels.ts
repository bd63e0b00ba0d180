import { vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { inset, rounded } from '../../draw/plates';
import type { Picture } from '../../source';

/** The background and the fill of a progress bar, which stretch to any size. */
export const progressBar = (background: string, fill: string, shade: Shade = palette.green): Picture[] => [
  {
    key: background,
    width: 80,
    height: 52,
    svg: () =>
      rounded({ x: 0, y: 0, width: 80, height: 52 }, 26, palette.line) +
      rounded({ x: 3, y: 3, width: 74, height: 46 }, 23, vertical('#c9a46a', '#e9cf9c')),
  },
  {
    key: fill,
    width: 60,
    height: 40,
    svg: () =>
      rounded({ x: 0, y: 0, width: 60, height: 40 }, 20, palette.greenEdge) +
      rounded({ x: 0, y: 0, width: 60, height: 36 }, 18, vertical(...shade)) +
      rounded({ x: 10, y: 5, width: 40, height: 9 }, 4.5, '#ffffff80'),
  },
];

/** The background of a countdown. */
export const timerPlate = (key: string, width: number, height: number): Picture => ({
  key,
  width,
  height,
  svg: () => {
    const box = { x: 0, y: 0, width, height };
    return rounded(box, height / 2, palette.line) + rounded(inset(box, 4, 8), height / 2, vertical(...palette.paper));
  },
});
