import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

/** Runs the modules of a folder, all or those that the command names. Each exports `run`, which prints what it finds. */
export async function runFolder(folder: string): Promise<void> {
  const wanted = process.argv.slice(2);
  const names = readdirSync(folder)
    .filter((file) => file.endsWith('.ts') && file !== 'index.ts')
    .map((file) => file.replace(/\.ts$/, ''))
    .filter((name) => wanted.length === 0 || wanted.includes(name));
  for (const name of names) {
    const module: { run?: () => Promise<void> | void } = await import(pathToFileURL(join(folder, `${name}.ts`)).href);
    if (!module.run) continue;
    console.log(`\n${name}`);
    await module.run();
  }
}
