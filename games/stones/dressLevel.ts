import { gunStyle } from '../../framework/levels/boosters/views/gunStyle';
import { levelLayout } from './levelLayout';

/** Places the gun, which the framework adds to each level, beside the boosters. */
export function dressLevel(): void {
  Object.assign(gunStyle, {
    size: { width: 170, height: 170 },
    scale: levelLayout.boosterScale,
    position: [
      { x: { align: 'right', dx: -6 }, y: 100 },
      { x: { align: 'right', dx: -65 }, y: 850 },
      { x: { align: 'center', dx: 770 }, y: 880 },
    ],
    background: '@stones#frame#booster',
    price: { x: 85, y: 10 },
    amount: { x: 158, y: 18 },
  });
}
