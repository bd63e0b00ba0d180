import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { scatter } from '../../skeletons/effects/compose';
import { sparkle } from '../../skeletons/effects/lights';
import { breathe, wave } from '../../skeletons/rig/courses';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';

const step = (x: number, height: number, [light, dark]: Shade, edge: string) =>
  `<path d="M${x - 56} ${90 - height}H${x + 56}V92H${x - 56}Z" fill="${edge}"/>` +
  `<path d="M${x - 52} ${94 - height}H${x + 52}V86H${x - 52}Z" fill="${vertical(light, dark)}"/>` +
  `<rect x="${x - 60}" y="${82 - height}" width="120" height="16" rx="8" fill="${edge}"/>` +
  `<rect x="${x - 60}" y="${79 - height}" width="120" height="14" rx="7" fill="${light}"/>`;

const steps: Draw = () =>
  step(-112, 54, palette.blue, palette.blueEdge) +
  step(112, 38, palette.green, palette.greenEdge) +
  step(0, 86, palette.gold, palette.goldEdge);

/** The item of a tournament on the winners' podium. */
export function podium(item: string): Figure {
  const art =
    (size: number): Draw =>
    () =>
      emojiAt(item, { x: 0, y: 0, size });
  const sparks = scatter('spark', sparkle, { count: 7, reach: 150, from: 60, seconds: 2.2, at: [0, -50], fall: 20 });
  const party = movement(2.4, {
    ...sparks.moves,
    winner: {
      move: '0:0,0 0.5:0,26 1:0,0 1.2:0,-3 1.5:0,0 2.4:0,0',
      turn: wave(6),
      size: breathe(0.05, { rounds: 2 }),
    },
    second: { turn: wave(4, { late: 0.3 }), size: breathe(0.04) },
    third: { turn: wave(4, { late: 0.6 }), size: breathe(0.04, { late: 0.4 }) },
  });
  return {
    width: 350,
    height: 260,
    parts: [
      { name: 'steps', at: [0, 30], draw: steps },
      { name: 'second', at: [-112, 28], draw: art(74.3) },
      { name: 'third', at: [112, 44], draw: art(66.3) },
      ...sparks.parts,
      { name: 'winner', at: [0, -28], draw: art(110.3) },
    ],
    movements: { finish: party, animation: party },
  };
}
