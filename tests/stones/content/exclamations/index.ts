import { level, play, run } from '../../../../content/sounds/synth';
import type { BundleSource } from '../../../../content/source';

const sound = (key: string, notes: string) => ({
  key,
  samples: () => level(play(0.8, [run('marimba', notes, 0.08, { gain: 0.4 })]), 0.12),
});

export const bundles: BundleSource[] = [
  {
    bundle: 'exclamations',
    sounds: [
      sound('normal_effect', 'C5 E5 G5'),
      sound('warning_effect', 'E5 C5 E5 C5'),
      sound('congratulation_effect', 'C5 E5 G5 C6'),
    ],
  },
];
