/*
 * Draws a standing crystal and a cut gem from flat faces whose tones give them depth, lighter on
 * the left and darker on the right. Both stand on (0, 0) with y negative upwards. Their faces are
 * polygons that share corners, so a moved corner has to be changed in each face that uses it.
 */
import { darken, lighten, mix } from '../draw/colors';
import { vertical } from '../draw/gradients';
import type { Drawn } from './scene';

/** A six-sided crystal that grows out of the ground. */
export function crystal(width: number, height: number, color: string): Drawn {
  const half = width / 2;
  return {
    width,
    height,
    svg: () => {
      // Height at which the sides bend towards the tip, 70% of the way up.
      const shoulder = -height * 0.7;
      // The thin stroke in the face's own paint closes the hairline gaps that would show between
      // neighbouring faces.
      const side = (points: string, paint: string) =>
        `<path d="M${points}Z" fill="${paint}" stroke="${paint}" stroke-width="1.5" stroke-linejoin="round"/>`;
      // The three faces meet at the tip, slightly left of the middle at -0.1 * half. The edge at
      // 0.46 * half belongs to both the front and the right face.
      return (
        side(
          `${-half * 0.78} 0L${-half} ${shoulder}L${-half * 0.1} ${-height}L${-half * 0.3} ${shoulder * 0.94}L${-half * 0.24} 3`,
          vertical(lighten(color, 0.62), lighten(color, 0.2)),
        ) +
        side(
          `${-half * 0.24} 3L${-half * 0.3} ${shoulder * 0.94}L${-half * 0.1} ${-height}L${half * 0.46} ${shoulder}L${half * 0.4} 2`,
          vertical(lighten(color, 0.3), color),
        ) +
        side(
          `${half * 0.4} 2L${half * 0.46} ${shoulder}L${-half * 0.1} ${-height}L${half} ${shoulder * 1.06}L${half * 0.8} 0`,
          vertical(color, darken(color, 0.32)),
        ) +
        `<path d="M${-half * 0.72} ${shoulder * 0.9}L${-half * 0.62} ${shoulder * 0.3}" stroke="#fff" stroke-width="${Math.max(2, width * 0.07)}" stroke-linecap="round" opacity=".75"/>`
      );
    },
  };
}

/** A cut stone seen from the front, its table on top. */
export function gem(width: number, color: string): Drawn {
  const half = width / 2;
  const height = width * 0.82;
  const facet = (points: string, paint: string) =>
    `<path d="M${points}Z" fill="${paint}" stroke="${paint}" stroke-width="1" stroke-linejoin="round"/>`;
  return {
    width,
    height,
    svg: () => {
      // Level of the widest line: a gem 100 wide is 82 high and has its belt at about -52.5.
      const belt = -height * 0.64;
      // The whole outline comes first as a ground in the base colour. Five facets then fill the
      // part above the belt, and three run from the belt down to the point at (0, 0).
      return (
        facet(`${-half} ${belt}L${-half * 0.56} ${-height}H${half * 0.56}L${half} ${belt}L0 0`, color) +
        facet(`${-half} ${belt}L${-half * 0.56} ${-height}L${-half * 0.34} ${belt}`, lighten(color, 0.28)) +
        facet(`${-half * 0.56} ${-height}H${half * 0.56}L0 ${belt}`, lighten(color, 0.62)) +
        facet(`${-half * 0.56} ${-height}L0 ${belt}H${-half * 0.34}`, lighten(color, 0.42)) +
        facet(`${half * 0.56} ${-height}L0 ${belt}H${half * 0.34}`, lighten(color, 0.2)) +
        facet(`${half * 0.56} ${-height}L${half} ${belt}H${half * 0.34}`, mix(color, darken(color, 0.3), 0.3)) +
        facet(`${-half} ${belt}H${-half * 0.34}L0 0`, lighten(color, 0.12)) +
        facet(`${-half * 0.34} ${belt}H${half * 0.34}L0 0`, vertical(lighten(color, 0.25), color)) +
        facet(`${half} ${belt}H${half * 0.34}L0 0`, darken(color, 0.26)) +
        `<path d="M${-half * 0.42} ${-height * 0.92}h${half * 0.36}" stroke="#fff" stroke-width="3" stroke-linecap="round" opacity=".9"/>`
      );
    },
  };
}
