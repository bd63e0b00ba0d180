import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { wave } from '../../skeletons/rig/courses';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';

const pole: Draw = () =>
  `<ellipse cy="2" rx="20" ry="7" fill="${palette.line}" opacity=".35"/>` +
  `<rect x="-5" y="-128" width="10" height="130" rx="5" fill="${vertical(...palette.cliff)}"/>` +
  `<circle cy="-130" r="9" fill="${vertical(...palette.gold)}"/>`;
const cloth: Draw = () =>
  `<path d="M0 -24Q22 -34 44 -24T86 -22L70 2L86 26Q64 32 44 24T0 24Z" fill="${vertical(...palette.ribbon)}" stroke="${palette.ribbonEdge}" stroke-width="4" stroke-linejoin="round"/>`;

/** A flag that waves once its episode is passed. Until then it hangs down. */
export const flag = (): Figure => ({
  width: 120,
  height: 150,
  origin: [0.25, 0.08],
  parts: [
    { name: 'pole', at: [0, 0], draw: pole },
    { name: 'cloth', at: [5, -98], draw: cloth },
  ],
  movements: {
    passed: movement(2, { cloth: { turn: wave(4), shear: '0:0,0 0.5:0,8 1:0,0 1.5:0,-8 2:0,0' } }),
    notpassed: movement(3, {
      cloth: { move: '0:0,17 3:0,17', turn: '0:-78 1.5:-74 3:-78', size: '0:0.8,0.7', tint: '0:c9cdd6' },
    }),
  },
});
