import { existsSync, readdirSync } from 'node:fs';
import { join, relative } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { BundleSource, Picture } from '../source';
import { svgOf } from './JoinedBundle';

const root = join(import.meta.dirname, '../..');

/** A folder of `content/` that exports bundles. */
export interface Maker {
  /** Path from the root of the repository. */
  folder: string;
  bundles: BundleSource[];
}

/** Loads all folders of `content/` that export bundles. A draft skips those that fail. */
export async function loadMakers(content: string, { draft }: { draft: boolean }): Promise<Maker[]> {
  const folders = readdirSync(content).filter((folder) => existsSync(join(content, folder, 'index.ts')));
  const load = async (name: string): Promise<Maker[]> => {
    const folder = relative(root, join(content, name));
    try {
      const module = await import(pathToFileURL(join(content, name, 'index.ts')).href);
      if (!Array.isArray(module.bundles)) throw new Error('it exports no list "bundles"');
      return [{ folder, bundles: module.bundles }];
    } catch (error) {
      const message = `${folder}/index.ts can't be used: ${(error as Error).message}`;
      if (!draft) throw new Error(message, { cause: error });
      console.warn(message);
      return [];
    }
  };
  const makers = (await Promise.all(folders.sort().map(load))).flat();
  return draft ? makers.map(withoutBroken) : makers;
}

function withoutBroken({ folder, bundles }: Maker): Maker {
  const works = (picture: Picture) => {
    try {
      return Boolean(svgOf(picture, folder));
    } catch (error) {
      console.warn((error as Error).message);
      return false;
    }
  };
  return { folder, bundles: bundles.map((source) => ({ ...source, pictures: source.pictures?.filter(works) })) };
}
