import { renameSync, writeFileSync } from 'node:fs';

/** Writes a file so that nobody ever reads half of it: other packers and open pages may be at work. */
export function writeWhole(file: string, content: string | Uint8Array): void {
  const draft = `${file}.${process.pid}`;
  writeFileSync(draft, content);
  renameSync(draft, file);
}
