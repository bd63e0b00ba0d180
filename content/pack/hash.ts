import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';

/** Returns the version tag of some content: ten hexadecimal digits. */
export function hashOf(...parts: (string | Uint8Array)[]): string {
  const hash = createHash('sha1');
  for (const part of parts) hash.update(String(part.length)).update(':').update(part);
  return hash.digest('hex').slice(0, 10);
}

const filesTags = new Map<string, string>();

/** Returns the version tag of source files. What they produce is created again when they change. */
export function hashOfFiles(...paths: string[]): string {
  const key = paths.join();
  const read = (path: string): string[] =>
    statSync(path).isDirectory()
      ? readdirSync(path)
          .sort()
          .flatMap((entry) => read(join(path, entry)))
      : [readFileSync(path, 'utf8')];
  if (!filesTags.has(key)) filesTags.set(key, hashOf(...paths.flatMap(read)));
  return filesTags.get(key)!;
}
