import type { Catalogue, CatalogueEntry } from './catalogue';
import type { BorrowedKeys } from './JoinedBundle';

/** A bundle's entry in the manifest, in the short form that players download. */
export interface ManifestEntry {
  urls: Record<string, unknown>;
  jsons?: Record<string, unknown>;
  frames?: Record<string, string>;
  [fact: string]: unknown;
}

/** The table of all bundles, and the data of this build. */
export class Manifest {
  private readonly bundles: Record<string, ManifestEntry> = {};

  constructor(private readonly catalogue: Catalogue) {}

  /** Adds a bundle with files. */
  add(name: string, entry: ManifestEntry): void {
    this.bundles[name] = { ...(shorten(name, entry) as ManifestEntry), ...this.factsOf(name) };
  }

  /** Adds a virtual bundle, whose contents are in other bundles. */
  addVirtual(name: string, { injectTo = [] }: CatalogueEntry, keys: BorrowedKeys): void {
    const ids = (set: ReadonlySet<string>) => [...set].sort().map((id) => id.replace(name, '%n'));
    const lists = { frameIds: ids(keys.frames), jsonIds: ids(keys.jsons), soundIds: ids(keys.urls) };
    const filled = Object.fromEntries(Object.entries(lists).filter(([, list]) => list.length));
    this.bundles[name] = { urls: {}, injectTo, ...filled, ...this.factsOf(name) };
  }

  /** Returns the manifest as JSON for the game's script, and as a separate script. `folder` is the URL of the bundles. */
  write(folder?: string): { json: string; script: string } {
    const bundles = Object.fromEntries(Object.entries(this.bundles).sort(([a], [b]) => (a < b ? -1 : 1)));
    return {
      json: JSON.stringify({ folder, bundles, buildConfig }),
      script:
        `var bundles = ${JSON.stringify(bundles)};\nvar buildConfig = ${JSON.stringify(buildConfig)};\n` +
        'var resolutions = buildConfig.resolutions;\n',
    };
  }

  private factsOf(name: string): Record<string, unknown> {
    return this.catalogue[name]?.facts ?? {};
  }
}

const buildConfig = {
  resolutions: { high: { scale: 1, id: 'high', height: 1334, options: { pngcrush: true, depth: 6 } } },
  target: 'android|amazon|vestora|ayodo1',
  env: 'release',
  abi: 'arm64-v8a',
  buildDir: 'publish/android-build',
  onlyMp3: 1,
};

/**
 * Shortens paths: `@` stands for the bundle's own folder, `~` for the output folder, `%n` for the bundle's name, and
 * `%k` for the key of a sprite frame or document.
 */
function shorten(name: string, value: unknown, key = ''): unknown {
  if (typeof value === 'string') {
    if (value.startsWith('#')) return value.replace(key, '%k').replace(`#${name}-`, '#%n-');
    const own = `${name}/high/`;
    if (value === `${own}jsons/${key}.json`) return '@jsons/%k.json';
    if (value.startsWith(own)) return `@${value.slice(own.length).replace(name, '%n')}`;
    return `~${value.split(name).join('%n')}`;
  }
  if (Array.isArray(value)) return value.map((item) => shorten(name, item));
  if (typeof value !== 'object' || value === null || 'inline' in value) return value;
  if ('type' in value) return { ...value, srcs: shorten(name, (value as unknown as { srcs: string[] }).srcs) };
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, shorten(name, item, key)]));
}
