/*
 * Draws a rainbow as nested half-circle strokes that stand on y = 0.
 */
import type { Drawn } from './scene';

const BANDS = ['#ff5f6d', '#ff9d3c', '#ffe04d', '#63d35f', '#3fa9f5', '#9a5cf0'];

/** A half circle of six bright bands. */
export function rainbow(width: number): Drawn {
  const band = width / 18;
  return {
    width,
    height: width / 2,
    svg: () =>
      BANDS.map((color, index) => {
        // At width 180, bands are 10 wide and their radii run from 85 to 35. The extra 0.6 of
        // stroke makes neighbours overlap, which hides seams.
        const radius = width / 2 - band * (index + 0.5);
        return `<path d="M${-radius} 0a${radius} ${radius} 0 0 1 ${2 * radius} 0" fill="none" stroke="${color}" stroke-width="${band + 0.6}"/>`;
      }).join(''),
  };
}
