import { darken, lighten } from '../draw/colors';
import { vertical } from '../draw/gradients';

/** Outline, lit upper side and cracks of each rock, in a square of 100 around (0, 0). */
const shapes = [
  {
    outline: 'M-34 -42L12 -45L40 -34L44 6L38 38L-4 43L-38 38L-44 -6Z',
    top: 'M-33 -40L12 -43L38 -33L20 -10L-17 -14Z',
    cracks: 'M-18 -12l-8 20l10 10l-4 14M-16 18l14 3',
    gloss: 'M-30 -41L-6 -43',
  },
  {
    outline: 'M-40 -34L-10 -45L36 -41L44 -2L40 36L8 43L-36 40L-44 8Z',
    top: 'M-38 -33L-10 -43L34 -39L10 -14L-23 -9Z',
    cracks: 'M10 -12l12 16l-6 12M41 12l-14 8l-3 12',
    gloss: 'M-8 -42L16 -41',
  },
] as const;

/** Draws the first or second rock of the mine around (0, 0), about 112 wide and high. */
export function boulder(shape: 0 | 1, color: string): string {
  const { outline, top, cracks, gloss } = shapes[shape];
  /** The stroke rounds the corners. */
  const stone = (path: string, y: number, width: number, paint: string) =>
    `<path d="${path}" transform="translate(0 ${y})" fill="${paint}" stroke="${paint}" stroke-width="${width}" stroke-linejoin="round"/>`;
  const line = (path: string, width: number, paint: string) =>
    `<path d="${path}" transform="translate(0 -5)" fill="none" stroke="${paint}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
  return (
    stone(outline, 4, 22, darken(color, 0.62)) +
    stone(outline, 2, 18, darken(color, 0.34)) +
    stone(outline, -5, 17, vertical(lighten(color, 0.2), color, darken(color, 0.12))) +
    stone(top, -6, 9, vertical(lighten(color, 0.72), lighten(color, 0.4))) +
    line(cracks, 4, darken(color, 0.3)) +
    line(gloss, 7, '#ffffff')
  );
}
