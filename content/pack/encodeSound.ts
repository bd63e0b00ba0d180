import { existsSync, mkdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { hashOf, hashOfFiles } from './hash';
import type { JoinedSound } from './JoinedBundle';
import { runTask } from './runTask';
import { writeWhole } from './writeWhole';

const root = join(import.meta.dirname, '../..');
const cache = join(root, '.cache/sounds');
const synthesizer = join(root, 'content/sounds');

const encoded = new Map<string, Promise<Uint8Array>>();

/** Encodes a sound as MP3, or reuses the file of an earlier run if the code that makes the sound hasn't changed. */
export function encodeSound(sound: JoinedSound): Promise<Uint8Array> {
  const { source, folder, bundle } = sound;
  const way = hashOfFiles(join(root, folder), synthesizer, join(import.meta.dirname, 'encodeMp3.ts'));
  const file = join(cache, `${hashOf(way, bundle, source.key)}.mp3`);
  // Several bundles can contain the same sound.
  if (!encoded.has(file)) encoded.set(file, existsSync(file) ? readFile(file) : encode(sound, file));
  return encoded.get(file)!;
}

async function encode({ source, bundle }: JoinedSound, file: string): Promise<Uint8Array> {
  const samples = await source.samples();
  if (!samples.length || samples.some((value) => !Number.isFinite(value))) {
    throw new Error(`The sound "${source.key}" of the bundle "${bundle}" has no samples, or broken ones`);
  }
  const mp3 = await runTask('encodeMp3', { samples, bitrate: source.music ? 64 : 96 });
  mkdirSync(cache, { recursive: true });
  writeWhole(file, mp3);
  return mp3;
}
