import { emojiAt } from '../../draw/emoji';
import { breathe, wave } from '../../skeletons/rig/courses';
import type { Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { happyStone } from '../story/happyStone';

const dust = () => '<circle r="13" fill="#d9b981"/><circle cx="16" cy="5" r="9" fill="#e7cf9f"/>';

/** A shoe that runs on the spot. */
export const runningShoe = (): Figure => ({
  width: 190,
  height: 170,
  parts: [
    { name: 'dust', at: [56, -52], draw: dust },
    { name: 'shoe', at: [0, 0], draw: () => emojiAt('running-shoe', { x: 0, y: 0, size: 160 }) },
  ],
  movements: {
    idle: movement(0.8, {
      shoe: { move: '0:0,0 0.3:0,26 0.6:0,0 0.8:0,0', turn: '0:0 0.3:12 0.6:-4 0.8:0' },
      dust: { move: '0:0,0 0.6:0,0 0.8:26,8', fade: '0:0 0.58:0 0.62:0.9 0.8:0', size: '0:0.5 0.6:0.5 0.8:1.2' },
    }),
  },
});

/** A stone that cheers the player on. */
export const helper = (): Figure => ({
  width: 150,
  height: 150,
  parts: happyStone('g', { at: [0, 0], size: 1.5 }),
  movements: { idle: movement(2, { g: { turn: wave(7), size: breathe(0.05, { rounds: 2 }) } }) },
});
