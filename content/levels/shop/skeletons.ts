import { emojiAt } from '../../draw/emoji';
import { act, effect } from '../../skeletons/effects/compose';
import { twinkles } from '../../skeletons/effects/shine';
import { breathe, wave } from '../../skeletons/rig/courses';
import type { Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { happyStone } from '../story/happyStone';

const heart = () => emojiAt('yellow-heart', { x: 0, y: 0, size: 52 });

/** Small hearts that rise from the lives without end. */
export const risingHearts = (): Figure =>
  effect([300, 250], 3, [
    ...[-78, 6, 84].map((x, index) =>
      act(
        `heart${index + 1}`,
        heart,
        { at: [x, 40] },
        {
          move: `0:0,0 ${index}:0,0 ${index + 1}:0,90 3:0,90`,
          size: `0:0 ${index}:0 ${index + 0.4}:1 ${index + 1}:0 3:0`,
        },
      ),
    ),
    twinkles('-62,36 58,64 6,-30', 3),
  ]);

/** The stone beside the player's gold. */
export const shopkeeper = (): Figure => ({
  width: 130,
  height: 130,
  parts: happyStone('y', { at: [0, 0], size: 1.1 }),
  movements: { animation: movement(2.4, { y: { turn: wave(6), size: breathe(0.04, { rounds: 2 }) } }) },
});
