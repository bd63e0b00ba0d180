/**
 * Makes `res/packed`, the resource bundles of the game, from all that the folders of `content/` draw, compose and
 * write: `npx tsx content/pack/pack.ts`. Only what has changed is made again. With `--draft`, pictures, animations
 * and sounds that are still missing are replaced by stand-ins; without it they stop the packer.
 */
import { join } from 'node:path';
import { catalogue } from './catalogue';
import { drawPictures } from './drawPictures';
import { findMissing } from './findMissing';
import { addFirstPictures } from './firstPictures';
import { type Joined, joinBundles } from './JoinedBundle';
import { loadMakers } from './Maker';
import { Manifest } from './Manifest';
import { Output } from './Output';
import { packBundle } from './packBundle';
import { placeholders } from './placeholders';
import { reportWeights } from './reportWeights';
import { unitAnchors } from './unitAnchors';

const content = join(import.meta.dirname, '..');

async function pack({ draft }: { draft: boolean }): Promise<void> {
  const makers = await loadMakers(content, { draft });
  const missing = findMissing(makers);
  if (missing.length) makers.push(placeholders(missing));
  makers.push(unitAnchors(makers));
  const joined = joinBundles(makers);
  addFirstPictures(joined);

  const faults = [
    ...missing.map(({ kind, key, bundle }) => `The bundle "${bundle}" lacks the ${kind} "${key}"`),
    ...makers.flatMap(({ bundles }) => bundles.flatMap((source) => source.check?.() ?? [])),
    ...(await drawPictures([...allPictures(joined)])),
  ];
  if (faults.length && !draft) throw new Error(faults.join('\n'));

  const output = new Output(join(content, '../res/packed'));
  const manifest = new Manifest();
  for (const bundle of joined.bundles.values()) manifest.add(bundle.name, await packBundle(bundle, output));
  for (const [name, keys] of joined.borrowed) manifest.addVirtual(name, catalogue[name]!, keys);
  const { json, script } = manifest.write();
  output.write('manifest.json', json);
  output.write('packed.js', script);
  output.removeOthers(draft ? 30 : 0);

  reportWeights(output, JSON.parse(json).bundles);
  if (faults.length)
    console.log(`A draft: ${faults.length} faults are left. Without --draft they are told one by one.`);
}

function* allPictures({ bundles }: Joined) {
  for (const { pictures, images } of bundles.values()) {
    yield* pictures.values();
    yield* images.values();
  }
}

pack({ draft: process.argv.includes('--draft') }).catch((error: Error) => {
  console.error(error.cause ? error : error.message);
  process.exit(1);
});
