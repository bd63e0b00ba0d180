import { emojiAt } from '../../../../content/draw/emoji';
import { vertical } from '../../../../content/draw/gradients';
import { skeleton } from '../../../../content/skeletons/rig/skeleton';
import { level, play, run } from '../../../../content/sounds/synth';
import type { BundleSource } from '../../../../content/source';
import { greeting, party } from './figures';

const rainbow = ['#ff6b7d', '#ffb347', '#ffe27a', '#9be15d', '#62c3ff'];

const drawArc = (colour: string, ring: number) => {
  const radius = 190 - 16 * ring;
  return `<path d="M${310 - radius} 240A${radius} ${radius} 0 0 1 ${310 + radius} 240" stroke="${colour}" stroke-width="17" fill="none"/>`;
};

const drawMedal = (name: string) => () =>
  `<rect width="620" height="300" rx="36" fill="${vertical('#9fe3ee', '#d7fbff')}"/>` +
  rainbow.map(drawArc).join('') +
  '<path d="M0 236Q155 176 310 226T620 206V264Q620 300 584 300H36Q0 300 0 264Z" fill="#86cf45"/>' +
  emojiAt(name, { x: 310, y: 170, size: 190 });

/** Comics and windows at the start and at the end of an episode. */
export const bundles: BundleSource[] = [
  { bundle: 'start_episode_window', skeletons: [skeleton('hello_json', greeting)] },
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
    images: [{ key: 'episode_finish_image', width: 620, height: 300, svg: drawMedal(medal) }],
  })),
];
