import { renameSync, writeFileSync } from 'node:fs';

/** Writes a file atomically, because other packers and open pages may read it at the same time. */
export function writeWhole(file: string, content: string | Uint8Array): void {
  const draft = `${file}.${process.pid}`;
  writeFileSync(draft, content);
  renameSync(draft, file);
}
