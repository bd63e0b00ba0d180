import type { ByMode, Placement } from '../../engine';
import { gunStyle } from '../../framework/levels/boosters/views/gunStyle';
import { rewardElementStyle } from '../../framework/levels/play/views/RewardElementView';
import { levelLayout } from './levelLayout';

/** Sets the styles of what the framework adds to each level. Its places match `levelLayout`. */
export function dressLevel(): void {
  const gold: ByMode<Placement> = [
    { x: 90, y: 1240 },
    { x: { align: 'left', dx: 100 }, y: 640 },
    { x: { align: 'center', dx: -770 }, y: 640 },
  ];
  const clovers: ByMode<Placement> = [
    { x: 90, y: 110 },
    { x: { align: 'left', dx: 100 }, y: 420 },
    { x: { align: 'center', dx: -770 }, y: 420 },
  ];
  Object.assign(rewardElementStyle, {
    scale: 1,
    position: clovers,
    own: { gold: { position: gold } },
    amountImage: '@stones#frame#amount',
    text: { x: 0, y: -58 },
  });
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
