import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

/** Calls `run` of the modules in a folder: those named in the command's arguments, or all. */
export async function runFolder(folder: string): Promise<void> {
  const words = process.argv.slice(2);
  const names = readdirSync(folder)
    .filter((file) => file.endsWith('.ts') && file !== 'index.ts')
    .map((file) => file.replace(/\.ts$/, ''));
  const wanted = words.length === 0 ? names : names.filter((name) => words.includes(name));
  if (wanted.length === 0) {
    console.error(`Unknown name. Choose from: ${names.join(', ')}`);
    process.exitCode = 1;
  }
  for (const name of wanted) {
    const module: { run(): Promise<void> | void } = await import(pathToFileURL(join(folder, `${name}.ts`)).href);
    console.log(`\n${name}`);
    // Vite sets it for the whole process: after a development server, a build would contain the developers' tools.
    delete process.env.NODE_ENV;
    await module.run();
  }
}
