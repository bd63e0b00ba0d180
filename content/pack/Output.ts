import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';

/** The folder of packed files. What a run neither writes nor keeps is taken away at its end. */
export class Output {
  private readonly kept = new Set<string>();

  constructor(private readonly folder: string) {}

  /** Keeps a file of an earlier run; false when there is none. */
  keep(path: string): boolean {
    this.kept.add(path);
    return existsSync(join(this.folder, path));
  }

  write(path: string, content: string | Uint8Array): void {
    this.kept.add(path);
    const file = join(this.folder, path);
    mkdirSync(dirname(file), { recursive: true });
    // The same content again leaves the file alone, so that nobody who watches it wakes up.
    if (existsSync(file) && readFileSync(file).equals(Buffer.from(content))) return;
    writeFileSync(file, content);
  }

  read(path: string): string {
    return readFileSync(join(this.folder, path), 'utf8');
  }

  size(path: string): number {
    return statSync(join(this.folder, path)).size;
  }

  removeOthers(folder = this.folder): void {
    for (const entry of readdirSync(folder, { withFileTypes: true })) {
      const path = join(folder, entry.name);
      if (entry.isDirectory()) {
        this.removeOthers(path);
        if (!readdirSync(path).length) rmSync(path, { recursive: true });
      } else if (!this.kept.has(relative(this.folder, path))) rmSync(path);
    }
  }
}
