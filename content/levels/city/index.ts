import { level, noise, note, play, run, type Voice } from '../../sounds/synth';
import type { BundleSource } from '../../source';

/** Two short whistles that slide up. */
const bird = (at: number, name: string): Voice[] =>
  [0, 0.22].map((delay) => note('flute', name, { at: at + delay, length: 0.2, gain: 0.12, glide: 1.25 }));

/** A light wind with birds, hammering from a building site, and a far clock tower. */
const town = (): Voice[] => [
  noise({ length: 4.6, from: 320, to: 240, gain: 0.5, narrow: 0.9, attack: 1.4 }),
  ...bird(0.5, 'E6'),
  ...bird(2.9, 'G6'),
  ...[1.3, 1.62, 1.94].map((at) => noise({ at, length: 0.05, from: 1500, gain: 0.3, narrow: 4 })),
  run('bell', 'G4 E4', 0.8, { at: 2.1, gain: 0.16, length: 2 }),
];

/** Sounds of the map of buildings. */
export const bundles: BundleSource[] = [
  { bundle: 'city', sounds: [{ key: 'city_loop_effect', samples: () => level(play(5, town(), 0.5), 0.03) }] },
];
