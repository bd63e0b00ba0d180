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
 * Expands the table of bundles into `bundles`. Call it only once: the "@" of a virtual link would be expanded again.
 */
export function unminifyBundles(packed: PackedBundles): void {
  for (const [name, entry] of Object.entries(packed)) bundles[name] = unminify(name, entry);
}

function unminify(name: string, packed: Record<string, unknown>): BundleEntry {
  const { frameIds, jsonIds, soundIds, unpackedIds, ...facts } = writeOut(name, packed) as Record<string, string[]>;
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

function writeOut(name: string, value: unknown): unknown {
  if (typeof value === 'string')
    return value.replace('@', '~%n/%r/').replace('~', 'res/packed/').replaceAll('%n', name);
  if (Array.isArray(value)) return value.map((item) => writeOut(name, item));
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, writeOut(name, item)]));
}
