/*
 * Turns a height and a few options into the size and SVG markup of one cane that stands on (0, 0),
 * with y negative upwards. The size is computed at once, the markup when svg is called. Leaves are
 * joined on after the segments, so they paint over the cane.
 */
import { darken, lighten } from '../draw/colors';
import { horizontal } from '../draw/gradients';
import type { Drawn } from './scene';

/** An upright cane with its knots. A living one has leaves near the top. */
export function cane(height: number, { thick = 13, color = '#7ec850', leaves = true } = {}): Drawn {
  const blade = Math.min(thick, 16);
  // A segment is about 26 high and there are at least two: height 100 gives round(3.85) = 4
  // segments of 25.
  const knots = Math.max(2, Math.round(height / 26));
  // A leaf reaches 2 * blade out from the cane's edge, so 4.6 * blade covers both sides with some
  // room.
  return {
    width: leaves ? thick + 4.6 * blade : thick + 3,
    height: leaves ? Math.max(height, height * 0.86 + blade * 1.5) : height,
    svg: () => {
      const step = height / knots;
      const parts = Array.from({ length: knots }, (_, knot) => {
        const y = -step * (knot + 1);
        return (
          `<rect x="${-thick / 2}" y="${y}" width="${thick}" height="${step}" rx="2.5" fill="${horizontal(lighten(color, 0.35), color, darken(color, 0.25))}"/>` +
          `<rect x="${-thick / 2 - 1.5}" y="${y - 1.5}" width="${thick + 3}" height="4" rx="2" fill="${darken(color, 0.22)}"/>`
        );
      });
      const leaf = (x: number, y: number, turn: number) =>
        `<path d="M0 0Q${blade * 0.9} ${-blade * 0.7} ${blade * 2} 0Q${blade * 0.9} ${blade * 0.5} 0 0Z" transform="translate(${x} ${y}) rotate(${turn})" fill="${horizontal(darken(color, 0.1), lighten(color, 0.12))}"/>`;
      const foliage = leaves
        ? leaf(thick / 2, -height * 0.86, -32) +
          leaf(thick / 2, -height * 0.8, 16) +
          leaf(-thick / 2, -height * 0.62, 200) +
          leaf(-thick / 2, -height * 0.66, 158)
        : '';
      return parts.join('') + foliage;
    },
  };
}
