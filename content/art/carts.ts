/*
 * Draws the upper parts of carts, namely an open box, a canvas cover and a closed coach, without
 * wheels. Each is centred on x = 0 and rises from y = 0 to negative y, with points mirrored
 * through half the width. Size and markup come back together, and gradients are made when svg
 * runs.
 */
import { darken, lighten } from '../draw/colors';
import { horizontal, vertical } from '../draw/gradients';
import type { Drawn } from './scene';

/** The box of a cart, wider at the top. */
export function bed(width: number, height: number, color: string): Drawn {
  const half = width / 2;
  // The size leaves out the rail, which juts out 3 units at the sides and 4 at the top: a bed 100
  // wide has a rail of 106.
  return {
    width,
    height,
    svg: () =>
      `<path d="M${-half * 0.86} 0L${-half} ${-height}H${half}L${half * 0.86} 0Q0 4 ${-half * 0.86} 0Z" fill="${horizontal(lighten(color, 0.2), color, darken(color, 0.2))}"/>` +
      `<path d="M${-half * 0.95} ${-height * 0.5}H${half * 0.95}" stroke="${darken(color, 0.4)}" stroke-width="2.4" opacity=".45"/>` +
      `<rect x="${-half - 3}" y="${-height - 4}" width="${width + 6}" height="8" rx="4" fill="${vertical(lighten(color, 0.5), color)}"/>`,
  };
}

/** Canvas over hoops. */
export function canvas(width: number, height: number, color = '#fff4dc', stripe = color): Drawn {
  const half = width / 2;
  const shape = `M${-half * 0.9} 0Q${-half * 1.1} ${-height * 0.95} ${-half * 0.5} ${-height}H${half * 0.5}Q${half * 1.1} ${-height * 0.95} ${half * 0.9} 0Z`;
  return {
    width,
    height,
    // An omitted stripe equals color, and then the four curves become thin, faint hoop lines in a
    // darker tone. Another value gives broad bands of 10 in that exact colour. The strings are
    // compared as written, so the same colour in other letter case counts as a stripe.
    svg: () =>
      `<path d="${shape}" fill="${vertical(lighten(color, 0.4), color, darken(color, 0.16))}"/>` +
      [-0.62, -0.2, 0.22, 0.64]
        .map(
          (x) =>
            `<path d="M${half * x} -2Q${half * x * 1.22} ${-height * 0.7} ${half * x * 0.66} ${3 - height}" fill="none" stroke="${darken(stripe, stripe === color ? 0.3 : 0)}" stroke-width="${stripe === color ? 2.6 : 10}" opacity="${stripe === color ? 0.35 : 0.85}" stroke-linecap="round"/>`,
        )
        .join(''),
  };
}

/** A bow-fronted coach with two windows and a golden belt. */
export function coach(width: number, height: number, color: string, trim = '#ffd36b'): Drawn {
  const half = width / 2;
  return {
    width,
    height,
    svg: () => {
      // Takes the middle of a window. At width 100 the frames span -34 to -8 and 8 to 34, and they
      // end at 46% of the height, just above the belt at 40%.
      const pane = (x: number) =>
        `<rect x="${x - width * 0.13}" y="${-height * 0.82}" width="${width * 0.26}" height="${height * 0.36}" rx="7" fill="${trim}"/>` +
        `<rect x="${x - width * 0.1}" y="${-height * 0.78}" width="${width * 0.2}" height="${height * 0.28}" rx="5" fill="${vertical('#bfeaff', '#5ba8dc')}"/>`;
      return (
        `<path d="M${-half * 0.66} 0Q${-half} ${-height * 0.1} ${-half} ${-height * 0.6}Q${-half} ${-height} ${-half * 0.7} ${-height}H${half * 0.7}Q${half} ${-height} ${half} ${-height * 0.6}Q${half} ${-height * 0.1} ${half * 0.66} 0Z" fill="${horizontal(lighten(color, 0.25), color, darken(color, 0.24))}"/>` +
        `<path d="M${-half * 0.98} ${-height * 0.4}H${half * 0.98}" stroke="${trim}" stroke-width="5"/>` +
        `<rect x="${-half * 0.84}" y="${-height - 5}" width="${half * 1.68}" height="9" rx="4.5" fill="${vertical(lighten(trim, 0.4), trim)}"/>` +
        pane(-width * 0.21) +
        pane(width * 0.21)
      );
    },
  };
}
