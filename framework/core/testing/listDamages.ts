/** Values that replace a stored one; `undefined` removes it. */
const values = [undefined, null, false, -1, 0.5, 1e300, '', 'constructor', [], {}, [null], { x: null }];

export interface Damage {
  /** Keys that lead to the damaged value within the record. */
  path: readonly string[];
  value: unknown;
  /** Returns the damaged record as stored text. */
  getText(): string;
}

/** Lists every way to damage a single value of a stored record, at any depth. */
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
