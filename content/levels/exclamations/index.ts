import { act, scatter, together, unseen } from '../../skeletons/effects/compose';
import { GAY, glow, goldStar, paper } from '../../skeletons/effects/lights';
import type { Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';
import { level, play, run } from '../../sounds/synth';
import type { BundleSource } from '../../source';

const sound = (key: string, notes: string) => ({
  key,
  samples: () => level(play(0.8, [run('marimba', notes, 0.08, { gain: 0.4 })]), 0.12),
});

const shine = act(
  'shine',
  glow,
  { opacity: 0 },
  { size: '0:2,1 0.3:9,3.2 1.4:8,2.8', fade: '0:0 0.2:0.75 1:0.6 1.4:0' },
);
const burst = { count: 10, reach: 330, from: 60, start: 0.1, seconds: 1.1, flat: 0.6, fall: 50, spin: 200 };
const stars = scatter('star', goldStar, { ...burst, size: 1.6, detail: 2 });
const party = scatter('paper', paper, { ...burst, count: 14, spin: 700, size: 2.4, detail: 2, tints: GAY });

/** The light behind a message. Stars fly with praise, paper with the words of other types of games. */
function lights(): Figure {
  const { parts } = together([shine, stars, party]);
  const praise = movement(1.4, { ...shine.moves, ...stars.moves, ...unseen(party) });
  const calm = movement(1.4, { ...shine.moves, ...unseen(stars), ...unseen(party) });
  const words = movement(1.4, { ...shine.moves, ...party.moves, ...unseen(stars) });
  const heroWords = ['lets_go', 'shuffle', 'wow', 'super', 'yay', 'yeah', 'ohyeah', 'oh'];
  return {
    width: 600,
    height: 200,
    parts,
    movements: {
      keep_going_letsgo: praise,
      '5_moves_left': calm,
      you_win: praise,
      animation: words,
      ...Object.fromEntries(heroWords.map((name) => [name, words])),
    },
  };
}

export const bundles: BundleSource[] = [
  {
    bundle: 'exclamations',
    skeletons: [skeleton('animation', lights)],
    sounds: [
      sound('normal_effect', 'C5 E5 G5'),
      sound('warning_effect', 'E5 C5 E5 C5'),
      sound('congratulation_effect', 'C5 E5 G5 C6'),
    ],
  },
];
