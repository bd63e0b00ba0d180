/** Converts a value from outside to `T`, or returns `undefined` when it isn't valid. */
export type Reader<T> = (value: unknown) => T | undefined;

type Read<R> = R extends Reader<infer T> ? T : never;
type Fields = Record<string, Reader<unknown>>;
type ReadRecord<F extends Fields, Needed extends keyof F> = {
  -readonly [Name in Exclude<keyof F, Needed>]?: Read<F[Name]>;
} & { -readonly [Name in Needed]: Read<F[Name]> };

const LATEST_TIME = 8.64e15;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const number =
  (from = Number.NEGATIVE_INFINITY, to = Number.POSITIVE_INFINITY): Reader<number> =>
  (value) =>
    typeof value === 'number' && Number.isFinite(value) && value >= from && value <= to ? value : undefined;

const whole =
  (from = Number.MIN_SAFE_INTEGER, to = Number.MAX_SAFE_INTEGER): Reader<number> =>
  (value) =>
    Number.isInteger(value) ? number(from, to)(value) : undefined;

const text: Reader<string> = (value) => (typeof value === 'string' ? value : undefined);

/**
 * Readers for stored and received data, where a value can be damaged, forged or of another version. An unreadable value
 * is dropped alone: the other fields of its record and the other entries of its list stay.
 *
 *     const readLives = read.record({ amount: read.amount, ws: read.time });
 *     const { amount = this.maxAmount, ws } = readLives(DataLoader.load(DataLoaderTypes.LIVES)) ?? {};
 */
export const read = {
  flag: ((value) => (typeof value === 'boolean' ? value : undefined)) as Reader<boolean>,

  text,

  number,

  whole,

  /** An amount that the player owns: not negative, rounded down to a whole number. */
  amount: ((value) => {
    const amount = number(0, Number.MAX_SAFE_INTEGER)(value);
    return amount && Math.floor(amount);
  }) as Reader<number>,

  /** A moment (since 1970) or a duration, in milliseconds. */
  time: number(0, LATEST_TIME),

  oneOf:
    <const T extends readonly unknown[]>(...values: T): Reader<T[number]> =>
    (value) =>
      values.find((known) => known === value),

  /** A key of this table; inherited names such as "constructor" don't count. */
  keyOf:
    <T extends object>(table: T): Reader<keyof T & string> =>
    (value) =>
      typeof value === 'string' && Object.hasOwn(table, value) ? (value as keyof T & string) : undefined,

  list:
    <T>(entry: Reader<T>): Reader<T[]> =>
    (value) =>
      Array.isArray(value) ? value.map(entry).filter((one) => one !== undefined) : undefined,

  /** A record whose keys are data and whose values are all of one kind. */
  table:
    <T>(entry: Reader<T>, key: Reader<string> = text): Reader<Record<string, T>> =>
    (value) => {
      if (!isRecord(value)) return undefined;
      const entries = Object.entries(value).map(([name, one]) => [key(name), entry(one)] as const);
      return Object.fromEntries(entries.filter((pair): pair is [string, T] => !pair.includes(undefined)));
    },

  /** A record with these fields. Unreadable without one of the `needed` fields. */
  record:
    <F extends Fields, Needed extends keyof F & string = never>(
      fields: F,
      ...needed: Needed[]
    ): Reader<ReadRecord<F, Needed>> =>
    (value) => {
      if (!isRecord(value)) return undefined;
      const record: Record<string, unknown> = {};
      // Loop over the stored fields: most records hold few of the possible ones.
      for (const name of Object.keys(value)) {
        const field = Object.hasOwn(fields, name) ? fields[name]?.(value[name]) : undefined;
        if (field !== undefined) record[name] = field;
      }
      return needed.every((name) => name in record) ? (record as ReadRecord<F, Needed>) : undefined;
    },
};
