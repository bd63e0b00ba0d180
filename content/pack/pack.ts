/**
 * Creates `res/packed`, the resource bundles of the merge game, from the folders of `content/`: `npx tsx
 * content/pack/pack.ts`. Only changed content is created again. Missing images, animations and sounds stop the packer;
 * with `--draft`, placeholders replace them.
 */
import { join } from 'node:path';
import { catalogue } from './catalogue';
import { findMissing } from './findMissing';
import { addFirstPictures } from './firstPictures';
import { loadMakers } from './Maker';
import { packGame } from './packGame';
import { placeholders } from './placeholders';
import { unitAnchors } from './unitAnchors';

const content = join(import.meta.dirname, '..');

async function pack({ draft }: { draft: boolean }): Promise<void> {
  const makers = await loadMakers(content, { draft });
  const missing = findMissing(makers);
  const faults = missing.map(({ kind, key, bundle }) => `The bundle "${bundle}" lacks the ${kind} "${key}"`);
  if (missing.length) makers.push(placeholders(missing));
  makers.push(unitAnchors(makers));
  const folder = join(content, '../res/packed');
  await packGame({ makers, catalogue, folder, faults, rearrange: addFirstPictures }, { draft });
}

pack({ draft: process.argv.includes('--draft') }).catch((error: Error) => {
  console.error(error.cause ? error : error.message);
  process.exit(1);
});
