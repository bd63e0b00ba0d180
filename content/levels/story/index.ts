import { emojiAt } from '../../draw/emoji';
import { skeleton } from '../../skeletons/rig/skeleton';
import { level, play, run } from '../../sounds/synth';
import type { BundleSource } from '../../source';
import { builders, greeting, party } from './figures';
import { drawRainbow, rainbowSize } from './rainbow';

const drawMedal = (name: string) => () => drawRainbow() + emojiAt(name, { x: 310, y: 170, size: 190 });

/** Images of the comics, and of the windows that start an episode or celebrate a success. */
export const bundles: BundleSource[] = [
  { bundle: 'start_episode_window', skeletons: [skeleton('hello_json', greeting)] },
  { bundle: 'episode_coming_soon', skeletons: [skeleton('spine_0_json', builders)] },
  { bundle: 'beatfriendwindow', images: [{ key: 'background', ...rainbowSize, svg: drawRainbow }] },
  { bundle: 'comics', skeletons: [skeleton('party_json', party)] },
  {
    bundle: 'finish_episode_window',
    sounds: [
      {
        key: 'congratulate_sfx',
        samples: () => level(play(1.6, [run('marimba', 'G4 C5 E5 G5 E5 G5', 0.12, { gain: 0.45 })]), 0.16),
      },
    ],
  },
  ...['trophy', '1st-place-medal'].map((medal, index) => ({
    bundle: `finish_episode_${index}`,
    images: [{ key: 'episode_finish_image', ...rainbowSize, svg: drawMedal(medal) }],
  })),
];
