import { LOOP_EDGE_SECONDS } from '../../engine/sound/musicLoop';
import { SAMPLE_RATE } from '../source';

/** Adds its signal to the samples of a sound. */
export type Voice = (out: Float32Array) => void;

/** A struck or plucked instrument: partials that decay, each at its own rate. */
interface Struck {
  partials: readonly [ratio: number, loudness: number, decay: number][];
  attack: number;
}

/** A sustained instrument: steady harmonics with vibrato. */
interface Held {
  harmonics: readonly [ratio: number, loudness: number][];
  attack: number;
  release: number;
  vibrato: number;
}

const { sin, cos, exp, PI } = Math;
const TURN = 2 * PI;

/** Instruments by name. */
const instruments = {
  marimba: {
    partials: [
      [1, 1, 7],
      [3.9, 0.28, 26],
      [9.2, 0.08, 50],
    ],
    attack: 0.002,
  },
  harp: {
    partials: [
      [1, 1, 2.6],
      [2, 0.42, 4.2],
      [3, 0.2, 6.5],
      [4, 0.1, 9],
      [5, 0.05, 12],
    ],
    attack: 0.002,
  },
  bell: {
    partials: [
      [1, 0.9, 3.2],
      [2.76, 0.34, 6],
      [5.4, 0.16, 11],
      [8.9, 0.06, 20],
    ],
    attack: 0.002,
  },
  bass: {
    partials: [
      [1, 1, 1.9],
      [2, 0.3, 4],
      [3, 0.08, 9],
    ],
    attack: 0.012,
  },
  flute: {
    harmonics: [
      [1, 1],
      [2, 0.16],
      [3, 0.05],
    ],
    attack: 0.07,
    release: 0.18,
    vibrato: 0.16,
  },
  horn: {
    harmonics: [
      [1, 1],
      [2, 0.5],
      [3, 0.28],
      [4, 0.12],
    ],
    attack: 0.05,
    release: 0.12,
    vibrato: 0.05,
  },
  pad: {
    harmonics: [
      [1, 1],
      [1.0035, 0.5],
      [2, 0.35],
      [3, 0.14],
    ],
    attack: 1.1,
    release: 1.5,
    vibrato: 0,
  },
} satisfies Record<string, Struck | Held>;

export type InstrumentName = keyof typeof instruments;

const STEPS: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** Returns the frequency of a note such as "C5", "F#4" or "Bb3". */
function pitch(name: string): number {
  const [, letter, sign, octave] = /^([A-G])([#b]?)(\d)$/.exec(name) ?? [];
  if (!letter) throw new Error(`"${name}" is not a note`);
  const key = STEPS[letter]! + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + 12 * (Number(octave) + 1);
  return 440 * 2 ** ((key - 69) / 12);
}

export interface NoteOptions {
  /** Seconds from the start of the sound. */
  at?: number;
  length?: number;
  gain?: number;
  /** Factor by which the pitch changes during the note. */
  glide?: number;
}

export function note(
  instrument: InstrumentName,
  name: string,
  { at = 0, length = 1.2, gain = 0.5, glide = 1 }: NoteOptions = {},
): Voice {
  const kind: Struck | Held = instruments[instrument];
  const frequency = pitch(name);
  return (out) => {
    const start = Math.round(at * SAMPLE_RATE);
    const sound = out.subarray(start, start + Math.round(length * SAMPLE_RATE));
    if ('partials' in kind) strike(kind, frequency, glide, gain, sound);
    else hold(kind, frequency, glide, gain, sound);
  };
}

/** Computes each partial by rotating a vector that shrinks with every sample, which avoids a `sin` per sample. */
function strike({ partials, attack }: Struck, frequency: number, glide: number, gain: number, out: Float32Array): void {
  for (const [ratio, loudness, decay] of partials) {
    if (frequency * ratio > SAMPLE_RATE / 2.2) continue;
    const shrink = exp(-decay / SAMPLE_RATE);
    let turn = (TURN * frequency * ratio) / SAMPLE_RATE;
    const bend = glide ** (1 / out.length);
    let [c, s] = [cos(turn) * shrink, sin(turn) * shrink];
    let [x, y] = [gain * loudness, 0];
    for (let i = 0; i < out.length; i++) {
      out[i]! += y * rim(i, out.length, attack);
      if (bend !== 1) {
        turn *= bend;
        [c, s] = [cos(turn) * shrink, sin(turn) * shrink];
      }
      const next = x * c - y * s;
      y = x * s + y * c;
      x = next;
    }
  }
}

function hold(
  { harmonics, attack, release, vibrato }: Held,
  frequency: number,
  glide: number,
  gain: number,
  out: Float32Array,
): void {
  let phase = 0;
  const bend = glide ** (1 / out.length);
  for (let i = 0, step = (TURN * frequency) / SAMPLE_RATE; i < out.length; i++, step *= bend) {
    const time = i / SAMPLE_RATE;
    const left = (out.length - i) / SAMPLE_RATE;
    const wave = phase + vibrato * sin(TURN * 4.8 * time) * Math.min(1, time * 2);
    let value = 0;
    for (const [ratio, loudness] of harmonics) value += loudness * sin(wave * ratio);
    out[i]! += gain * value * Math.min(1, time / attack, left / release);
    phase += step;
  }
}

/** Fades a note in and out, which avoids clicks. */
const rim = (i: number, count: number, attack: number) => Math.min(1, i / SAMPLE_RATE / attack, (count - i) / 400);

/** Plays notes one after the other, as a run or a strummed chord. */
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
  /** Center frequency of the band at the start and at the end, in Hz. */
  from: number;
  to?: number;
  /** Resonance: higher values give a narrower, more tonal band. */
  narrow?: number;
  attack?: number;
}

/** Creates band-passed noise, for wind, knocks and scraping. */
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
      const fraction = i / count;
      seed = (seed * 1103515245 + 12345) % 2147483648;
      const white = seed / 1073741824 - 1;
      const cutoff = 2 * sin((PI * Math.min(from * (to / from) ** fraction, 9000)) / SAMPLE_RATE);
      low += cutoff * band;
      band += cutoff * (white - low - band / narrow);
      const loudness = Math.min(1, i / SAMPLE_RATE / attack) * (1 - fraction) ** 2;
      out[start + i]! += gain * loudness * band;
    }
  };
}

/** Adds reverb: four feedback delays that lose treble at each pass. */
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

/**
 * Mixes voices into a loop of this length, with its beginning and its end repeated at the other side. Notes and echoes
 * that last beyond its end go on over its beginning.
 */
export function playLoop(seconds: number, voices: readonly Voice[], wet: number): Float32Array {
  const length = Math.round(seconds * SAMPLE_RATE);
  // The second round begins with the notes that still sound from the first.
  const rounds = new Float32Array(2 * length);
  for (const round of [rounds, rounds.subarray(length)]) for (const voice of voices) voice(round);
  room(rounds, wet);
  return repeatEdges(rounds.subarray(length));
}

function repeatEdges(loop: Float32Array): Float32Array {
  const edge = Math.round(LOOP_EDGE_SECONDS * SAMPLE_RATE);
  const samples = new Float32Array(loop.length + 2 * edge);
  samples.set(loop.subarray(loop.length - edge));
  samples.set(loop, edge);
  samples.set(loop.subarray(0, edge), edge + loop.length);
  return samples;
}

/** Mixes voices into a sound of this length. */
export function play(seconds: number, voices: readonly Voice[], wet = 0.25): Float32Array {
  const samples = new Float32Array(Math.round(seconds * SAMPLE_RATE));
  for (const voice of voices) voice(samples);
  if (wet) room(samples, wet);
  const fade = Math.min(samples.length, SAMPLE_RATE * 0.03);
  for (let i = 0; i < fade; i++) samples[samples.length - 1 - i]! *= i / fade;
  return samples;
}

/** Returns the perceived loudness: the RMS of the loudest 40 ms. */
export function loudness(samples: Float32Array): number {
  const window = Math.round(SAMPLE_RATE * 0.04);
  let [sum, loudest] = [0, 0];
  for (let i = 0; i < samples.length; i++) {
    sum += samples[i]! ** 2 - (i >= window ? samples[i - window]! ** 2 : 0);
    if (sum > loudest) loudest = sum;
  }
  return Math.sqrt(loudest / window);
}

/** Scales a sound to a loudness, without clipping. */
export function level(samples: Float32Array, target: number): Float32Array {
  const peak = samples.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  const factor = Math.min(target / (loudness(samples) || 1), 0.95 / (peak || 1));
  return samples.map((value) => value * factor);
}
