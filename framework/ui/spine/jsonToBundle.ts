import { bundles } from '../../resources/bundles';

/** The bundle of each document, by the document's path. */
export const jsonToBundle: Record<string, string> = {};

/**
 * Fills the table from the manifest. Call it once at start. A path in two bundles is an error, because the required
 * bundle would be ambiguous.
 */
export function prepareJsonToBundle(): void {
  for (const [name, entry] of Object.entries(bundles)) {
    const { jsons, injectTo } = entry!;
    const isEpisode = name.startsWith('episode_');
    if (injectTo || (isEpisode && Object.keys(jsons).join() === 'levels')) continue;
    for (const [key, path] of Object.entries(jsons)) {
      const holder = isEpisode && key.startsWith('island_') ? 'episodes_resources' : name;
      if ((jsonToBundle[path] ?? holder) !== holder) throw new Error(`Already exist json: ${path}`);
      jsonToBundle[path] = holder;
    }
  }
}
