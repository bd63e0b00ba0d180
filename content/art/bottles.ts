/*
 * Computes the proportions of a bottle from its width and draws it from the ground at (0, 0)
 * upwards, with y negative. The levels build on one another: the foot lifts the belly's centre,
 * the centre places the rim, and the rim places the cork. svg reuses these numbers whenever it is
 * called.
 */
import { darken, lighten } from '../draw/colors';
import { horizontal, radial, vertical } from '../draw/gradients';
import type { Drawn } from './scene';

const LIQUID = ['#ff5f8f', '#ffb03c', '#ffe85a', '#5fe08a', '#49b6ff', '#a06bff'] as const;

/** A round bottle of liquid rainbow with a cork; `gold` adds a collar and a foot. */
export function bottle(width: number, { gold = false, neck = 0.34 } = {}): Drawn {
  // For width 100 without gold the centre is at -50, the rim at -125 and the cork's top at -140,
  // which fits the reported height of 145.
  const radius = width / 2;
  const stand = gold ? width * 0.1 : 0;
  const middle = -radius - stand;
  const rim = middle - radius * 1.5;
  const half = width * neck * 0.5;
  return {
    width,
    height: radius * 2.9 + stand,
    svg: () => {
      const glass = radial(['#ffffff', '#dff2ff', '#9cc8ee'], { x: 0.35, y: 0.3, radius: 0.8 });
      const metal = vertical('#fff0b0', '#ffc93c', '#c98a1e');
      // Painted from back to front. The belly covers the lower end of the neck, which runs down to
      // the centre, and the top of the foot, which rises above the belly's lowest point.
      return (
        (gold
          ? `<path d="M${-radius * 0.7} 0L${-radius * 0.4} ${-stand * 1.8}H${radius * 0.4}L${radius * 0.7} 0Z" fill="${metal}"/>`
          : '') +
        `<path d="M${-half} ${rim}V${middle}H${half}V${rim}Z" fill="${horizontal('#eaf6ff', '#ffffff', '#a9cdec')}"/>` +
        `<circle cy="${middle}" r="${radius}" fill="${glass}"/>` +
        `<path d="M${-radius * 0.86} ${middle - radius * 0.2}Q${-radius * 0.4} ${middle - radius * 0.42} 0 ${middle - radius * 0.2}T${radius * 0.86} ${middle - radius * 0.2}A${radius * 0.88} ${radius * 0.88} 0 1 1 ${-radius * 0.86} ${middle - radius * 0.2}Z" fill="${horizontal(...LIQUID)}"/>` +
        `<circle cx="${radius * 0.25}" cy="${middle + radius * 0.3}" r="${radius * 0.1}" fill="#fff" opacity=".7"/><circle cx="${-radius * 0.1}" cy="${middle + radius * 0.52}" r="${radius * 0.07}" fill="#fff" opacity=".7"/>` +
        `<path d="M${-radius * 0.62} ${middle + radius * 0.1}Q${-radius * 0.66} ${middle - radius * 0.5} ${-radius * 0.2} ${middle - radius * 0.7}" fill="none" stroke="#fff" stroke-width="${radius * 0.14}" stroke-linecap="round" opacity=".85"/>` +
        `<rect x="${-half * 1.35}" y="${rim - 2}" width="${half * 2.7}" height="${radius * 0.22}" rx="${radius * 0.1}" fill="${gold ? metal : glass}"/>` +
        `<rect x="${-half * 0.9}" y="${rim - radius * 0.3}" width="${half * 1.8}" height="${radius * 0.34}" rx="4" fill="${vertical(lighten('#c98a52', 0.3), darken('#c98a52', 0.12))}"/>`
      );
    },
  };
}
