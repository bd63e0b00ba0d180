/** What may stand in place of a stored value; `undefined` removes it. */
const values = [undefined, null, false, -1, 0.5, 1e300, '', 'constructor', [], {}, [null], { x: null }];

export interface Damage {
  /** The way to the damaged value within the record. */
  path: readonly string[];
  value: unknown;
  /** The record as it is then stored. */
  getText(): string;
}

/** Every way in which one value of a stored record may be damaged, at any depth. */
export function listDamages(text: string): Damage[] {
  const record = JSON.parse(text);
  return listPaths(record).flatMap((path) =>
    values.map((value) => ({ path, value, getText: () => JSON.stringify(replace(record, path, value) ?? null) })),
  );
}

function listPaths(value: unknown, path: readonly string[] = []): (readonly string[])[] {
  const inner = value && typeof value === 'object' ? Object.entries(value) : [];
  return [path, ...inner.flatMap(([name, one]) => listPaths(one, [...path, name]))];
}

function replace(whole: unknown, [name, ...path]: readonly string[], value: unknown): unknown {
  if (name === undefined) return value;
  const copy = Array.isArray(whole) ? [...whole] : { ...(whole as object) };
  return Object.assign(copy, { [name]: replace((whole as Record<string, unknown>)[name], path, value) });
}
