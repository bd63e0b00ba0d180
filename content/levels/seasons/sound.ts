import { level, play, run } from '../../sounds/synth';
import type { SoundSource } from '../../source';

/** A short run of notes: `tune('prize_sfx', 'bell', 'E6 A6')`. */
export const tune = (key: string, instrument: Parameters<typeof run>[0], notes: string, step = 0.08): SoundSource => ({
  key,
  samples: () => level(play(0.6 + step * notes.split(' ').length, [run(instrument, notes, step, { gain: 0.35 })]), 0.1),
});
