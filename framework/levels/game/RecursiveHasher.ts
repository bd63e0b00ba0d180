import MurmurHash3 from 'imurmurhash';

/**
 * Hash of a level's content, by which two players can tell whether they play the same level. The order of keys, empty
 * values and the ignored keys don't count.
 */
export function RecursiveHasher(value: unknown, ignored: readonly string[] = []): number {
  // Create an instance: the module's default one is shared, and would mix with other hashes.
  const hash = new MurmurHash3('');
  feed(value, new Set(ignored), hash);
  return hash.result();
}

function feed(value: unknown, ignored: ReadonlySet<string>, hash: MurmurHash3): void {
  if (Array.isArray(value)) {
    hash.hash(String(value.length));
    for (const item of value) feed(item, ignored, hash);
  } else if (value && typeof value === 'object') {
    const record = value as Record<string, unknown>;
    for (const key of Object.keys(record).sort()) {
      if (ignored.has(key) || !record[key]) continue;
      hash.hash(key);
      feed(record[key], ignored, hash);
    }
  } else hash.hash(String(value));
}
