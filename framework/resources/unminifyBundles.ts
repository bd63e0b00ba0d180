import { type BundleEntry, bundles } from './bundles';
import { installDocument } from './documents';

/** The short form in which the table of bundles travels. */
export type PackedBundles = Record<string, Record<string, unknown>>;

interface InlineDocument {
  inline: true;
  url: string;
  data: string;
}

/** Ids of a virtual bundle, and what each becomes. */
const lentIds = [
  { list: 'frameIds', section: 'frames', kind: 'frame' },
  { list: 'jsonIds', section: 'jsons', kind: 'json' },
  { list: 'soundIds', section: 'urls', kind: 'url' },
  { list: 'unpackedIds', section: 'urls', kind: 'url' },
] as const;

/** Writes the table of bundles out in full: once, since a link made here would be taken for a short path. */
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

/** Some documents stand in the table itself, for those who read them before any bundle is loaded. */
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
