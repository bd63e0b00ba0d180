import type { Catalogue } from './catalogue';
import { drawPictures } from './drawPictures';
import { type Joined, joinBundles } from './JoinedBundle';
import type { Maker } from './Maker';
import { Manifest } from './Manifest';
import { Output } from './Output';
import { packBundle } from './packBundle';
import { reportWeights } from './reportWeights';

export interface GameContent {
  makers: readonly Maker[];
  catalogue: Catalogue;
  /** Folder of the packed bundles. */
  folder: string;
  /** The same as a URL, when it isn't "res/packed/". */
  folderUrl?: string;
  /** Faults found earlier, one sentence each. */
  faults?: readonly string[];
  /** Changes the bundles before they are drawn. */
  rearrange?: (joined: Joined) => void | Promise<void>;
}

/** Packs the bundles of one game and writes their manifest. Faults stop it, unless it creates a draft. */
export async function packGame(content: GameContent, { draft }: { draft: boolean }): Promise<void> {
  const { makers, catalogue, folder } = content;
  const joined = joinBundles(makers, catalogue);
  await content.rearrange?.(joined);
  const faults = [
    ...(content.faults ?? []),
    ...makers.flatMap(({ bundles }) => bundles.flatMap((source) => source.check?.() ?? [])),
    ...(await drawPictures([...allPictures(joined)])),
  ];
  if (faults.length && !draft) throw new Error(faults.join('\n'));

  const output = new Output(folder);
  const manifest = new Manifest(catalogue);
  const bundles = [...joined.bundles.values()];
  const packed = await Promise.all(bundles.map((bundle) => packBundle(bundle, output)));
  for (const [index, { name }] of bundles.entries()) manifest.add(name, packed[index]!);
  for (const [name, keys] of joined.borrowed) manifest.addVirtual(name, catalogue[name]!, keys);
  const { json, script } = manifest.write(content.folderUrl);
  output.write('manifest.json', json);
  output.write('packed.js', script);
  // Only for the developers' tools: builds leave this file out.
  output.write('origins.json', JSON.stringify(Object.assign({}, ...bundles.map(({ origins }) => origins))));
  output.removeOthers(draft ? 30 : 0);
  reportWeights(output, JSON.parse(json).bundles);
  if (faults.length) console.log(`Draft with ${faults.length} faults. Run without --draft to list them.`);
}

function* allPictures({ bundles }: Joined) {
  for (const { pictures, images } of bundles.values()) {
    yield* pictures.values();
    yield* images.values();
  }
}
