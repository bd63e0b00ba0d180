import { SAMPLE_RATE } from '../source';

/** Adds something to the samples of a sound. */
export type Voice = (out: Float32Array) => void;

/** How an instrument swings: the value at a time after the start of a note, before its loudness is applied. */
export type Instrument = (frequency: number, time: number, length: number) => number;

const { sin, exp, PI } = Math;
const TURN = 2 * PI;

/** All partials of a string or bar, each dying away at its own speed. */
const struck =
  (partials: readonly [ratio: number, loudness: number, decay: number][], attack = 0.002): Instrument =>
  (frequency, time) => {
    let value = 0;
    for (const [ratio, loudness, decay] of partials) {
      if (frequency * ratio < SAMPLE_RATE / 2.2)
        value += loudness * exp(-time * decay) * sin(TURN * frequency * ratio * time);
    }
    return value * Math.min(1, time / attack);
  };

/** A note that is held and let go. */
const held =
  (shape: (phase: number) => number, attack: number, release: number, vibrato = 0): Instrument =>
  (frequency, time, length) => {
    const loudness = Math.min(1, time / attack) * Math.min(1, Math.max(0, length - time) / release);
    const wave = vibrato * sin(TURN * 4.8 * time) * Math.min(1, time / 0.5);
    return loudness * shape(TURN * frequency * time + wave);
  };

/** The small orchestra of the island: wood, strings, air and light metal. */
export const instruments = {
  marimba: struck([
    [1, 1, 7],
    [3.9, 0.28, 26],
    [9.2, 0.08, 50],
  ]),
  harp: struck([
    [1, 1, 2.6],
    [2, 0.42, 4.2],
    [3, 0.2, 6.5],
    [4, 0.1, 9],
    [5, 0.05, 12],
  ]),
  bell: struck([
    [1, 0.9, 3.2],
    [2.76, 0.34, 6],
    [5.4, 0.16, 11],
    [8.9, 0.06, 20],
  ]),
  flute: held((phase) => sin(phase) + 0.16 * sin(2 * phase) + 0.05 * sin(3 * phase), 0.07, 0.18, 0.16),
  pad: held(
    (phase) => sin(phase) + 0.35 * sin(2 * phase + 0.4) + 0.14 * sin(3 * phase) + 0.5 * sin(phase * 1.0035),
    1.1,
    1.5,
  ),
  bass: struck(
    [
      [1, 1, 1.9],
      [2, 0.3, 4],
      [3, 0.08, 9],
    ],
    0.012,
  ),
  horn: held(
    (phase) => sin(phase) + 0.5 * sin(2 * phase) + 0.28 * sin(3 * phase) + 0.12 * sin(4 * phase),
    0.05,
    0.12,
    0.05,
  ),
} satisfies Record<string, Instrument>;

export type InstrumentName = keyof typeof instruments;

const STEPS: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** The frequency of a note such as "C5", "F#4" or "Bb3". */
export function pitch(name: string): number {
  const [, letter, sign, octave] = /^([A-G])([#b]?)(\d)$/.exec(name) ?? [];
  if (!letter) throw new Error(`"${name}" is no note`);
  const key = STEPS[letter]! + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + 12 * (Number(octave) + 1);
  return 440 * 2 ** ((key - 69) / 12);
}

export interface NoteOptions {
  /** Seconds from the start of the sound. */
  at?: number;
  length?: number;
  gain?: number;
  /** The pitch glides by this factor while the note sounds. */
  glide?: number;
}

/** One note. */
export function note(
  instrument: InstrumentName,
  name: string,
  { at = 0, length = 1.2, gain = 0.5, glide = 1 }: NoteOptions = {},
): Voice {
  const [play, frequency] = [instruments[instrument] as Instrument, pitch(name)];
  return (out) => {
    const start = Math.round(at * SAMPLE_RATE);
    const end = Math.min(out.length, start + Math.round(length * SAMPLE_RATE));
    for (let i = start; i < end; i++) {
      const time = (i - start) / SAMPLE_RATE;
      // The phase of a gliding note is the sum of its frequencies so far.
      const played = glide === 1 ? time : time * (1 + ((glide - 1) * time) / (2 * length));
      const fade = Math.min(1, (end - i) / 400);
      out[i]! += gain * fade * play(frequency, played, length);
    }
  };
}

/** Several notes one after the other, as a run or a chord that is strummed. */
export function run(instrument: InstrumentName, names: string, every: number, options: NoteOptions = {}): Voice {
  const voices = names
    .split(' ')
    .map((name, index) => note(instrument, name, { ...options, at: (options.at ?? 0) + index * every }));
  return (out) => {
    for (const voice of voices) voice(out);
  };
}

export interface NoiseOptions {
  at?: number;
  length: number;
  gain?: number;
  /** Middle of the band that is heard, at the start and at the end. */
  from: number;
  to?: number;
  /** Narrow bands sing, wide ones hiss. */
  narrow?: number;
  attack?: number;
}

/** Air, wood and stone: noise through a band that can move. */
export function noise({
  at = 0,
  length,
  gain = 0.5,
  from,
  to = from,
  narrow = 2,
  attack = 0.004,
}: NoiseOptions): Voice {
  return (out) => {
    const start = Math.round(at * SAMPLE_RATE);
    const count = Math.min(out.length - start, Math.round(length * SAMPLE_RATE));
    let [low, band, seed] = [0, 0, 22222];
    for (let i = 0; i < count; i++) {
      const share = i / count;
      seed = (seed * 1103515245 + 12345) % 2147483648;
      const white = seed / 1073741824 - 1;
      const cutoff = 2 * sin((PI * Math.min(from * (to / from) ** share, 9000)) / SAMPLE_RATE);
      low += cutoff * band;
      band += cutoff * (white - low - band / narrow);
      const loudness = Math.min(1, i / SAMPLE_RATE / attack) * (1 - share) ** 2;
      out[start + i]! += gain * loudness * band;
    }
  };
}

/** A room around everything: quiet copies that get darker, from a few walls. */
export function room(samples: Float32Array, wet: number): void {
  const dry = samples.slice();
  for (const [delay, feedback] of [
    [0.0437, 0.74],
    [0.0571, 0.71],
    [0.0683, 0.68],
    [0.0797, 0.66],
  ] as const) {
    const line = new Float32Array(Math.round(delay * SAMPLE_RATE));
    let dull = 0;
    for (let i = 0, at = 0; i < dry.length; i++, at = (at + 1) % line.length) {
      const echo = line[at]!;
      dull += 0.42 * (echo - dull);
      line[at] = dry[i]! + dull * feedback;
      samples[i]! += (echo * wet) / 4;
    }
  }
}

/** Plays voices together into a sound of some seconds. */
export function play(seconds: number, voices: readonly Voice[], wet = 0.25): Float32Array {
  const samples = new Float32Array(Math.round(seconds * SAMPLE_RATE));
  for (const voice of voices) voice(samples);
  if (wet) room(samples, wet);
  const fade = Math.min(samples.length, SAMPLE_RATE * 0.03);
  for (let i = 0; i < fade; i++) samples[samples.length - 1 - i]! *= i / fade;
  return samples;
}

/** How loud a sound feels: the loudest 40 milliseconds of it. */
export function loudness(samples: Float32Array): number {
  const window = Math.round(SAMPLE_RATE * 0.04);
  let [sum, loudest] = [0, 0];
  for (let i = 0; i < samples.length; i++) {
    sum += samples[i]! ** 2 - (i >= window ? samples[i - window]! ** 2 : 0);
    if (sum > loudest) loudest = sum;
  }
  return Math.sqrt(loudest / window);
}

/** Brings a sound to a loudness; nothing is ever cut off at the top. */
export function level(samples: Float32Array, target: number): Float32Array {
  const peak = samples.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  const factor = Math.min(target / (loudness(samples) || 1), 0.95 / (peak || 1));
  return samples.map((value) => value * factor);
}
