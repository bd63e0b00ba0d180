import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { hashOf } from '../pack/hash';
import { runTask } from '../pack/runTask';

/** Reduces a font to the given letters and returns the path of the new file, so that players load no unused letters. */
export async function subset(name: string, file: string, letters: string[]): Promise<string> {
  const sorted = [...new Set(letters)].sort().join('');
  const folder = join(import.meta.dirname, '../../.cache/fonts');
  const path = join(folder, `${name}-${hashOf(sorted)}.woff2`);
  if (!existsSync(path)) {
    mkdirSync(folder, { recursive: true });
    writeFileSync(path, await runTask('reduceFont', { file, letters: sorted }));
  }
  return path;
}
