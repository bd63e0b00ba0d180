import { emojiAt } from '../../draw/emoji';
import { glow, sparkle } from '../../skeletons/effects/lights';
import { breathe, wave } from '../../skeletons/rig/courses';
import type { Figure } from '../../skeletons/rig/figure';
import { type Moves, movement } from '../../skeletons/rig/movement';

const STREAKS = [0, 1, 2, 3];
const body = () => emojiAt('red-paper-lantern', { x: 0, y: 0, size: 210 });
/** Brightness of the light for each streak. */
const light = (streak: number) => 0.25 * streak;
const lamps = [-52, 0, 52];

/** The lantern of the win streak: a lamp lights up below it for each win. */
export function lantern(): Figure {
  const lampsOf = (streak: number): Record<string, Moves> =>
    Object.fromEntries(lamps.map((_, index) => [`lamp${index}`, { fade: `0:${index < streak ? 1 : 0.15}` }]));
  const calm = (streak: number): Record<string, Moves> => ({
    ...lampsOf(streak),
    body: { turn: wave(4), size: breathe(0.02) },
    light: { fade: `0:${light(streak)}`, size: breathe(0.08) },
    spark: { fade: '0:0' },
  });
  const charge = (streak: number): Record<string, Moves> => ({
    ...lampsOf(streak),
    [`lamp${streak - 1}`]: { fade: '0:0.15 0.4:0.15 0.6:1 1.2:1', size: '0:1 0.4:1 0.6:1.7 0.9:1 1.2:1' },
    body: { size: '0:1,1 0.2:0.92,0.92 0.45:1.15,1.15 0.8:1,1 1.2:1,1' },
    light: { fade: `0:${light(streak - 1)} 0.45:1 1.2:${light(streak)}`, size: '0:1 0.45:1.5 1.2:1' },
    spark: { fade: '0:0 0.3:1 1.2:0', size: '0:0 0.5:5 1.2:0', turn: '0:0/ 1.2:120' },
  });
  const dim: Record<string, Moves> = { ...calm(0), light: { fade: '0:0.6 0.5:0 1:0' } };
  return {
    width: 250,
    height: 250,
    mix: 0.2,
    parts: [
      { name: 'light', at: [0, -10], size: 2.3, draw: glow, tint: 'ffd34f', glow: true, detail: 0.4 },
      { name: 'body', at: [0, -10], draw: body },
      { name: 'spark', at: [0, -10], draw: sparkle, glow: true },
      ...lamps.map((x, index) => ({
        name: `lamp${index}`,
        at: [x, 104] as const,
        size: 0.42,
        draw: () => emojiAt('fire', { x: 0, y: 0, size: 110 }),
      })),
    ],
    movements: {
      ...Object.fromEntries(STREAKS.map((streak) => [`idle_${streak}`, movement(3, calm(streak))])),
      ...Object.fromEntries(STREAKS.slice(1).map((streak) => [`charge_${streak}`, movement(1.2, charge(streak))])),
      ...Object.fromEntries(STREAKS.map((streak) => [`out_${streak}`, movement(1, dim)])),
    },
  };
}
