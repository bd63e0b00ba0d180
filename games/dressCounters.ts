import type { ByMode, Placement } from '../engine';
import { rewardElementStyle } from '../framework/levels/play/views/RewardElementView';

const gold: ByMode<Placement> = [
  // The counter of all rubies appears above it.
  { x: 90, y: 1125 },
  { x: { align: 'left', dx: 100 }, y: 640 },
  { x: { align: 'center', dx: -790 }, y: 640 },
];
const missionItems: ByMode<Placement> = [
  { x: 90, y: 110 },
  { x: { align: 'left', dx: 100 }, y: 420 },
  { x: { align: 'center', dx: -790 }, y: 420 },
];

/** Places the counters of earned gold and of a tournament's items at the left edge of a level. */
export function dressCounters(): void {
  Object.assign(rewardElementStyle, {
    scale: 1,
    position: missionItems,
    own: { gold: { position: gold } },
    amountImage: '@tournament#frame#amount_png',
    text: { x: 0, y: -58 },
  });
}
