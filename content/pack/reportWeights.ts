import type { ManifestEntry } from './Manifest';
import type { Output } from './Output';

/** Prints the size of each bundle without its sounds, which load while the game is running. */
export function reportWeights(output: Output, bundles: Record<string, ManifestEntry>): void {
  const weigh = (name: string) =>
    pathsIn(bundles[name]?.urls ?? {})
      .filter((path) => !path.endsWith('.mp3'))
      .reduce((sum, path) => sum + output.size(expand(name, path)), 0);
  const rows = Object.keys(bundles)
    .map((name) => ({ name, bytes: weigh(name) }))
    .filter(({ bytes }) => bytes > 20_000)
    .sort((a, b) => b.bytes - a.bytes);
  const megabytes = (bytes: number) => `${(bytes / 1e6).toFixed(2)} MB`;
  for (const { name, bytes } of rows) console.log(`${megabytes(bytes).padStart(9)}  ${name}`);
}

function pathsIn(value: unknown): string[] {
  if (typeof value === 'string') return [value];
  if (typeof value !== 'object' || value === null) return [];
  return 'srcs' in value ? pathsIn(Object.values(value.srcs as string[])) : Object.values(value).flatMap(pathsIn);
}

const expand = (name: string, path: string) =>
  path.replace('@', `~${name}/high/`).replace('~', '').replaceAll('%n', name);
