import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import subsetFont from 'subset-font';
import { hashOf } from '../pack/hash';

/** Reduces a font to the given letters and returns the path of the new file, so that players load no unused letters. */
export async function subset(name: string, file: string, letters: string[]): Promise<string> {
  const sorted = [...new Set(letters)].sort();
  const folder = join(import.meta.dirname, '../../.cache/fonts');
  const path = join(folder, `${name}-${hashOf(sorted.join(''))}.woff2`);
  if (!existsSync(path)) {
    mkdirSync(folder, { recursive: true });
    writeFileSync(path, await subsetFont(readFileSync(file), sorted.join(''), { targetFormat: 'woff2' }));
  }
  return path;
}
