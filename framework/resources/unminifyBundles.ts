import { type BundleEntry, bundles } from './bundles';
import { installDocument } from './documents';

/** The table of bundles in its short form, as it is downloaded. */
export type PackedBundles = Record<string, Record<string, unknown>>;

interface InlineDocument {
  inline: true;
  url: string;
  data: string;
}

/** Lists of ids in a virtual bundle, and the links that are created from them. */
const lentIds = [
  { list: 'frameIds', section: 'frames', kind: 'frame' },
  { list: 'jsonIds', section: 'jsons', kind: 'json' },
  { list: 'soundIds', section: 'urls', kind: 'url' },
  { list: 'unpackedIds', section: 'urls', kind: 'url' },
] as const;

/**
 * Expands the table of bundles in a folder into `bundles`. Call it only once for each table: the "@" of a virtual link
 * would be expanded again.
 */
export function unminifyBundles(packed: PackedBundles, folder = 'res/packed/'): void {
  for (const [name, entry] of Object.entries(packed)) bundles[name] = unminify(name, entry, folder);
}

function unminify(name: string, packed: Record<string, unknown>, folder: string): BundleEntry {
  const written = writeOut(packed, { name, folder }) as Record<string, string[]>;
  const { frameIds, jsonIds, soundIds, unpackedIds, ...facts } = written;
  const lists = { frameIds, jsonIds, soundIds, unpackedIds };
  const entry = { urls: {}, jsons: {}, frames: {}, ...facts } as BundleEntry;
  processInlineJSONs(entry);
  if (!entry.injectTo) return entry;
  for (const { list, section, kind } of lentIds)
    for (const id of lists[list] ?? []) entry[section][id] = `@${name}#${kind}#${id}`;
  return entry;
}

/** Some documents are part of the table itself, because they are needed before any bundle is loaded. */
function processInlineJSONs({ jsons }: BundleEntry): void {
  for (const [key, document] of Object.entries<string | InlineDocument>(jsons)) {
    if (typeof document === 'string' || !document.inline) continue;
    installDocument(document.url, JSON.parse(document.data));
    jsons[key] = document.url;
  }
}

function writeOut(value: unknown, place: { name: string; folder: string }, key = ''): unknown {
  if (typeof value === 'string')
    return value.replace('@', '~%n/%r/').replace('~', place.folder).replaceAll('%n', place.name).replace('%k', key);
  if (Array.isArray(value)) return value.map((item) => writeOut(item, place));
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, writeOut(item, place, key)]));
}
