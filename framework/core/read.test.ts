import { expect, test } from 'vitest';
import { type Reader, read } from './read';

const damaged = [
  null,
  undefined,
  'constructor',
  '7',
  [],
  {},
  Number.NaN,
  1e300,
  -1,
  JSON.parse('{"__proto__":{"gold":5}}'),
];

test.each<[string, Reader<unknown>, unknown[]]>([
  ['amount', read.amount, [0, 7]],
  ['time', read.time, [0, 1_700_000_000_000.5]],
  ['whole number', read.whole(0, 9), [0, 9]],
  ['flag', read.flag, [true, false]],
  ['key', read.keyOf({ wood: 1 }), ['wood']],
  ['choice', read.oneOf(1, true), [1, true]],
  ['record', read.record({ gold: read.amount }, 'gold'), [{ gold: 0 }]],
])('a damaged %s is read as undefined', (_name, reader, whole) => {
  expect(whole.map(reader)).toEqual(whole);
  expect(damaged.map(reader)).toEqual(damaged.map(() => undefined));
});

test('an unreadable value is dropped alone, at any depth', () => {
  const island = read.record({
    coins: read.amount,
    jobs: read.list(read.record({ x: read.whole(0, 79), start: read.time }, 'x')),
    stock: read.table(read.amount, read.keyOf({ wood: 1, wheat: 1 })),
  });
  const stored = {
    coins: 12.5,
    jobs: [{ x: 1, start: 'now' }, null, { start: 5 }, { x: 80 }, { x: 79, start: 5, more: 1 }],
    stock: { wood: 3, wheat: -3, constructor: 3 },
    other: 1,
  };
  expect(island(stored)).toEqual({ coins: 12, jobs: [{ x: 1 }, { x: 79, start: 5 }], stock: { wood: 3 } });
  expect(island({ ...stored, jobs: false })).toEqual({ coins: 12, stock: { wood: 3 } });
});
