import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, utimesSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { writeWhole } from './writeWhole';

/** The folder of packed files. */
export class Output {
  private readonly kept = new Set<string>();

  constructor(private readonly folder: string) {}

  /** Keeps a file of an earlier run. Returns false when it doesn't exist. */
  keep(path: string): boolean {
    this.kept.add(path);
    const file = join(this.folder, path);
    if (!existsSync(file)) return false;
    this.touch(file);
    return true;
  }

  write(path: string, content: string | Uint8Array): void {
    this.kept.add(path);
    const file = join(this.folder, path);
    mkdirSync(dirname(file), { recursive: true });
    // An unchanged file isn't written again, because file watchers would reload the page.
    if (existsSync(file) && readFileSync(file).equals(Buffer.from(content))) this.touch(file);
    else writeWhole(file, content);
  }

  read(path: string): string {
    return readFileSync(join(this.folder, path), 'utf8');
  }

  size(path: string): number {
    return statSync(join(this.folder, path)).size;
  }

  /**
   * Removes files that this run didn't request and that haven't been used for some minutes: an open page may still load
   * them.
   */
  removeOthers(minutes: number, folder = this.folder): void {
    for (const entry of readdirSync(folder, { withFileTypes: true })) {
      const path = join(folder, entry.name);
      if (entry.isDirectory()) {
        this.removeOthers(minutes, path);
        if (!readdirSync(path).length) rmSync(path, { recursive: true });
      } else if (
        !this.kept.has(relative(this.folder, path)) &&
        Date.now() - statSync(path).mtimeMs >= minutes * 60_000
      ) {
        rmSync(path);
      }
    }
  }

  private touch(file: string): void {
    utimesSync(file, new Date(), new Date());
  }
}
