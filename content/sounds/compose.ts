import { type InstrumentName, level, note, playLoop, type Voice } from './synth';

/** A piece of music that loops. Each part is a line of notes with their length in beats; "-" is a rest. */
export interface Piece {
  key: string;
  beatsPerMinute: number;
  loudness: number;
  parts: { instrument: InstrumentName; gain: number; length?: number; notes: string }[];
  /** One chord per bar, played as a pattern of its notes. */
  chords: { instrument: InstrumentName; gain: number; every: number; pattern: number[]; bars: string };
}

const BEATS = 4;

/** Computes the samples of a piece. */
export function compose({ beatsPerMinute, loudness, parts, chords }: Piece): Float32Array {
  const bars = chords.bars
    .trim()
    .split('|')
    .map((bar) => bar.trim().split(/\s+/));
  const beats = bars.length * BEATS;
  // Loops must last whole seconds. Rounding changes the tempo by less than 1 %.
  const seconds = Math.round((beats * 60) / beatsPerMinute);
  const beat = seconds / beats;
  const voices: Voice[] = [];
  for (const { instrument, gain, length: hold = 1, notes } of parts) {
    let at = 0;
    for (const [name, length] of notes
      .trim()
      .split(/[\s|]+/)
      .map((text) => text.split(':'))) {
      const duration = Number(length ?? 1) * beat;
      if (name !== '-') voices.push(note(instrument, name!, { at, gain, length: duration * hold + 0.12 }));
      at += duration;
    }
  }
  bars.forEach((bar, index) => {
    const start = index * BEATS * beat;
    chords.pattern.forEach((tone, step) => {
      const swell = 0.82 + 0.18 * Math.sin(index * 1.7 + step);
      const at = start + step * chords.every * beat;
      voices.push(note(chords.instrument, bar[tone % bar.length]!, { at, gain: chords.gain * swell, length: 2.6 }));
    });
  });
  return level(playLoop(seconds, voices, 0.5), loudness);
}
