import { type Node, Sprite } from '../../../engine';
import { Spine } from '../spine/Spine';

/** The folders that draw images and animations, by frame or file name. Each game's packer writes such a table. */
const origins: Record<string, string> = Object.assign(
  {},
  ...Object.values(
    import.meta.glob(['/*/packed/origins.json', '/*/*/packed/origins.json'], { eager: true, import: 'default' }),
  ),
);

/** Logs the images and animations of a node, each folder with a link that opens it in the developer's editor. */
export function logOrigins(node: Node): void {
  const names = new Map<string, Set<string>>();
  node.performRecursive((part) => {
    const name = resourceOf(part);
    const folder = origins[name];
    if (folder) names.set(folder, (names.get(folder) ?? new Set()).add(name));
  });
  for (const [folder, found] of names)
    console.log(`${[...found].join(', ')}\n${location.origin}/__open-in-editor?file=${folder}`);
}

function resourceOf(node: Node): string {
  if (node instanceof Sprite) return node.spriteFrameName.replace('#', '');
  // The file's path is `bundle/high/jsons/key.json`.
  if (node instanceof Spine) return node.spine.name.replace(/^.*?([^/]+)\/\w+\/jsons\/(.+\.json)$/, '$1-$2');
  return '';
}
