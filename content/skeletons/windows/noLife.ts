import { emojiAt } from '../../draw/emoji';
import { breathe, drift, wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

const tear: Draw = () => emojiAt('droplet', { x: 0, y: 0, size: 34 });

/** A face that cries about the pale thing behind it, which has run out. */
export const noLife = (thing: Draw): Figure => ({
  width: 300,
  height: 280,
  parts: [
    { name: 'thing', at: [0, 0], draw: thing, opacity: 0.45 },
    { name: 'face', at: [56, 56], draw: () => emojiAt('crying-face', { x: 0, y: 0, size: 130 }) },
    { name: 'tear', on: 'face', at: [-22, 36], draw: tear },
  ],
  movements: {
    no_life: movement(2.4, {
      thing: { size: breathe(0.025) },
      face: { turn: wave(4), move: drift(0, 4, { rounds: 2 }) },
      tear: { move: '0:0,0 0.6:0,0 1.5:-6,-60 2.4:-6,-60', fade: '0:0 0.3:1 1.2:1 1.5:0 2.4:0' },
    }),
    idle: movement(2.4, {
      thing: { size: breathe(0.025) },
      face: { move: drift(0, 4) },
      tear: { fade: '0:0' },
    }),
  },
});
