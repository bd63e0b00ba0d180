import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { root, run, runWhenChanged } from './prepare.mjs';

/** Builds the resource bundles of a game in `games/` when they are out of date: `node tools/packGame.mjs stones`. */
const name = process.argv[2];
const folder = `games/${name}`;
if (!existsSync(join(root, folder, 'content'))) {
  console.error(`${folder}/content is missing: the folder with the game's levels and images`);
  process.exit(1);
}
const inputs = ['content', ...listSources(), 'package-lock.json'];
runWhenChanged(`bundles of ${name}`, inputs, `${folder}/packed`, () =>
  run('tsx', 'content/levels/packLevelGame.ts', name),
);

/**
 * Lists the files of the game's content, and those of its rules that the content imports. A change of other code, such
 * as a view, needs no new bundles.
 */
function listSources() {
  const files = readdirSync(join(root, folder, 'content'), { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name).slice(root.length + 1));
  const sources = new Set(files.sort());
  for (const file of sources) {
    if (!file.endsWith('.ts')) continue;
    const code = readFileSync(join(root, file), 'utf8');
    for (const [, path] of code.matchAll(/^(?:import|export) (?!type )[^;]*? from '(\.[^']+)'/gm)) {
      const imported = `${join(dirname(file), path)}.ts`;
      if (imported.startsWith(`${folder}/`) && existsSync(join(root, imported))) sources.add(imported);
    }
  }
  return [...sources];
}
