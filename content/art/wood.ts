/*
 * Draws a log, a board and a hut's frame as SVG around the middle of their lower edge. The size is
 * returned at once, the markup by a closure that has to run inside a `drawing`, where its
 * gradients are registered. The order of the strings matters, because later shapes hide what they
 * overlap.
 */
import { darken, lighten } from '../draw/colors';
import { horizontal, radial, vertical } from '../draw/gradients';
import type { Drawn } from './scene';

const BARK = '#8a5a3c';

/** A felled trunk that lies across, its cut end to the left. */
export function log(width = 84, color = BARK): Drawn {
  const thick = width * 0.32;
  return {
    width,
    height: thick,
    svg: () => {
      const half = width / 2;
      const end = thick / 2;
      // The cut end follows the trunk to cover its straight left edge. At width 84, the rounded
      // right end reaches 43.3, slightly past half the width.
      return (
        `<path d="M${end * 0.5 - half} ${-thick}H${half - end * 0.4}a${end * 0.5} ${end} 0 0 1 0 ${thick}H${end * 0.5 - half}Z" fill="${vertical(lighten(color, 0.25), color, darken(color, 0.35))}"/>` +
        `<path d="M${-half * 0.3} ${-thick * 0.72}h${half * 0.7}M${-half * 0.5} ${-thick * 0.34}h${half * 0.5}M${half * 0.3} ${-thick * 0.26}h${half * 0.34}" stroke="${darken(color, 0.4)}" stroke-width="2.4" stroke-linecap="round" opacity=".5"/>` +
        `<ellipse cx="${end * 0.5 - half}" cy="${-end}" rx="${end * 0.52}" ry="${end}" fill="${radial(['#f6cf93', '#e0a866'], { radius: 0.6 })}"/>` +
        `<ellipse cx="${end * 0.5 - half}" cy="${-end}" rx="${end * 0.3}" ry="${end * 0.6}" fill="none" stroke="#b97c43" stroke-width="2"/>` +
        `<ellipse cx="${end * 0.5 - half}" cy="${-end}" rx="${end * 0.1}" ry="${end * 0.2}" fill="#b97c43"/>`
      );
    },
  };
}

/** A sawn board seen from the side. */
export function board(width = 100, thick = 13, color = '#e2a764'): Drawn {
  return {
    width,
    height: thick,
    svg: () =>
      `<rect x="${-width / 2}" y="${-thick}" width="${width}" height="${thick}" rx="3.5" fill="${vertical(lighten(color, 0.3), color, darken(color, 0.28))}"/>` +
      `<path d="M${8 - width / 2} ${-thick * 0.52}h${width * 0.4}M${width * 0.12} ${-thick * 0.4}h${width * 0.26}" stroke="${darken(color, 0.35)}" stroke-width="1.8" stroke-linecap="round" opacity=".5"/>`,
  };
}

/** The bare frame of a hut: posts, beams and rafters. */
export function frame(width = 96, height = 92, color = '#d99c5c'): Drawn {
  const half = width / 2;
  // Strokes the whole path twice, which leaves a dark outline 1 wide on each side. Beams within
  // one path merge where they meet, without outlines between them.
  const beam = (path: string, thick = 9) =>
    `<path d="${path}" fill="none" stroke="${darken(color, 0.3)}" stroke-width="${thick + 2}" stroke-linecap="round" stroke-linejoin="round"/>` +
    `<path d="${path}" fill="none" stroke="${horizontal(lighten(color, 0.22), color)}" stroke-width="${thick}" stroke-linecap="round" stroke-linejoin="round"/>`;
  const eaves = height * 0.52;
  return {
    width: width + 16,
    height,
    // The cross beam rises by 0.1 because a gradient that is sized by the shape's box isn't
    // painted when that box has no height. The rafters come last, over the post tops, and peak 6
    // below the full height to leave room for half of their 11 wide outline.
    svg: () =>
      beam(`M${10 - half} -4V${-eaves}M${half - 10} -4V${-eaves}M0.1 -4V${-eaves}`) +
      beam(`M${10 - half} ${-eaves * 0.5}L${half - 10} ${-eaves * 0.5 - 0.1}`, 7) +
      beam(`M${-half} ${-eaves}L0 ${6 - height}L${half} ${-eaves}Z`),
  };
}
