import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import type { Draw } from '../../skeletons/rig/figure';

/** A tag with a percent sign, about 100 units wide. */
export const drawPriceTag: Draw = () =>
  `<g transform="rotate(-12)"><path d="M-48 4L-22 -32H40Q50 -32 50 -22V30Q50 40 40 40H-22Z" fill="${palette.greenEdge}"/>` +
  `<path d="M-48 0L-22 -36H40Q50 -36 50 -26V26Q50 36 40 36H-22Z" fill="${vertical(...palette.green)}"/>` +
  '<circle cx="-24" cy="0" r="7" fill="#fff3d6"/>' +
  '<path d="M32 -20L2 20" stroke="#fff" stroke-width="8" stroke-linecap="round"/>' +
  '<g fill="none" stroke="#fff" stroke-width="7"><circle cx="4" cy="-13" r="8"/><circle cx="30" cy="13" r="8"/></g></g>';
