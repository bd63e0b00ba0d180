import { existsSync, mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { createMp3Encoder } from 'wasm-media-encoders';
import { SAMPLE_RATE, type SoundSource } from '../source';
import { hashOf, hashOfFiles } from './hash';
import { writeWhole } from './writeWhole';

const cache = join(import.meta.dirname, '../../.cache/sounds');

/** Encodes a sound as MP3, or reuses the file of an earlier run if the code that makes the sound hasn't changed. */
export async function encodeSound(sound: SoundSource, madeBy: string): Promise<Uint8Array> {
  const file = join(cache, `${hashOf(hashOfFiles(madeBy, import.meta.filename), sound.key)}.mp3`);
  if (existsSync(file)) return readFileSync(file);
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate: SAMPLE_RATE, channels: 1, bitrate: sound.music ? 64 : 96 });
  const samples = sound.samples();
  if (!samples.length || samples.some((value) => !Number.isFinite(value))) {
    throw new Error(`The sound "${sound.key}" of ${madeBy} has no samples, or broken ones`);
  }
  const mp3 = Buffer.concat([Buffer.from(encoder.encode([samples])), Buffer.from(encoder.finalize())]);
  mkdirSync(cache, { recursive: true });
  writeWhole(file, mp3);
  return mp3;
}
