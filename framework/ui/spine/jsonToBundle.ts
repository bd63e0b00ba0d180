import { bundles } from '../../resources/bundles';

/** Which bundle holds a document, by the document's path. */
export const jsonToBundle: Record<string, string> = {};

/** Reads the table of bundles, once at the start. A path in two bundles would make it unclear which one is needed. */
export function prepareJsonToBundle(): void {
  for (const [name, entry] of Object.entries(bundles)) {
    const { jsons, urls, injectTo } = entry!;
    const isEpisode = name.startsWith('episode_');
    if (injectTo || (isEpisode && Object.keys(urls).join() === 'levels')) continue;
    for (const [key, path] of Object.entries(jsons)) {
      const holder = isEpisode && key.startsWith('island_') ? 'episodes_resources' : name;
      if ((jsonToBundle[path] ?? holder) !== holder) throw new Error(`Already exist json: ${path}`);
      jsonToBundle[path] = holder;
    }
  }
}
