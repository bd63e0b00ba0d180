import { beforeEach, expect, test, vi } from 'vitest';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';
import { getCharValues } from './getCharValues';
import { breakSaves } from './testing/breakSaves';
import { FakeStorage } from './testing/FakeStorage';
import { makeServices } from './testing/makeServices';

const key = 'hollowmere_nosocial_thing';
let storage: FakeStorage;

beforeEach(() => {
  storage = new FakeStorage();
  makeServices(storage);
});

test('changes are readable at once and written together after a second', () => {
  const written = vi.fn();
  const before = storage.writes;
  DataLoader.save(key, { a: 1 });
  DataLoader.save(key, { a: 2 });
  DataLoader.save(`${key}_raw`, 7, { raw: true });
  DataLoader.onSaved(written);
  expect(DataLoader.load(key)).toEqual({ a: 2 });
  expect(DataLoader.load(`${key}_raw`, { raw: true })).toBe('7');
  expect([storage.writes - before, written.mock.calls.length]).toEqual([0, 0]);
  vi.advanceTimersByTime(1000);
  expect([storage.writes - before, written.mock.calls.length]).toEqual([3, 1]);
  expect(storage.texts).toMatchObject({ [key]: '{"a":2}', [`${key}_raw`]: '7' });

  DataLoader.save(key, 1);
  DataLoader.remove(key);
  expect([DataLoader.load(key), DataLoader.hasKey(key)]).toEqual([undefined, false]);
  DataLoader.processSaveQueue();
  expect(storage.texts).not.toHaveProperty(key);
});

test('a full list drops its oldest record', () => {
  const save = (name: string) => DataLoader.save(name, name, { fifoKey: 'list', limit: 2 });
  for (const name of ['a', 'b', 'a', 'c']) {
    save(name);
    DataLoader.processSaveQueue();
  }
  expect(DataLoader.load('list')).toEqual(['b', 'c']);
  expect(DataLoader.load('a')).toBeUndefined();
  DataLoader.remove('b', 'list');
  DataLoader.processSaveQueue();
  expect(DataLoader.load('list')).toEqual(['c']);
});

test.each([1, 300_000])('an encoded record of %i letters is decoded when it is read', (length) => {
  const text = 'ü'.repeat(length);
  const codes = getCharValues({ str: JSON.stringify(text), encode: true });
  const dataCodes = codes.map((code) => String.fromCharCode(code)).join('');
  makeServices(new FakeStorage({ [key]: JSON.stringify({ dataCodes }) }));
  expect(DataLoader.load(key) === text).toBe(true);
});

test('saving undefined does not affect other records', () => {
  DataLoader.save(key, undefined);
  DataLoader.save(`${key}2`, 'kept');
  DataLoader.processSaveQueue();
  expect([DataLoader.corrupted, storage.texts[`${key}2`]]).toEqual([false, '"kept"']);
});

test('a damaged record is read as missing and does not affect others', () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  makeServices(new FakeStorage({ [key]: '{"a":', [`${key}2`]: '[1]' }));
  expect([DataLoader.load(key), DataLoader.load(key), DataLoader.load(`${key}2`)]).toEqual([undefined, undefined, [1]]);
  expect(log).toHaveBeenCalledOnce();
  log.mockRestore();
});

test('without a writable storage, records are kept in memory', () => {
  const full = new FakeStorage({ [key]: '"kept"' });
  full.takes = () => false;
  for (const broken of [full, undefined]) {
    DataLoader.init(broken, 'hollowmere_nosocial');
    expect([DataLoader.enabled, DataLoader.isEnabled()]).toEqual([false, false]);
    expect(DataLoader.load(key)).toBe(broken && 'kept');
    DataLoader.save(key, 'new');
    DataLoader.processSaveQueue();
    expect(DataLoader.load(key)).toBe('new');
  }
  expect(full.texts[key]).toBe('"kept"');
});

test('an interrupted or refused save is stored completely or not at all', () => {
  const { contents, refusals, faults } = breakSaves(1, 300);
  expect(faults).toEqual([]);
  expect([contents > 1000, refusals > 50]).toEqual([true, true]);
});

test('a full storage keeps the last complete state, reports it at once and is updated as soon as there is room', () => {
  const { SESSION_SAVE_KEY } = DataLoaderTypes;
  DataLoader.save(key, 'old');
  DataLoader.save(SESSION_SAVE_KEY, 'session', { raw: true });
  DataLoader.processSaveQueue();
  DataLoader.onRefused = vi.fn();
  storage.takes = () => false;
  DataLoader.save(key, 'new');
  DataLoader.remove(`${key}2`);
  vi.advanceTimersByTime(1000);
  expect(DataLoader.onRefused).toHaveBeenCalledOnce();
  expect([DataLoader.corrupted, DataLoader.load(key, { forceLoad: true }), storage.texts[key]]).toEqual([
    true,
    'new',
    '"old"',
  ]);
  // Without the session, the server compares everything again at the next start.
  expect(storage.texts).not.toHaveProperty(SESSION_SAVE_KEY);

  storage.takes = () => true;
  vi.advanceTimersByTime(10_000);
  expect([DataLoader.corrupted, storage.texts[key], storage.texts[SESSION_SAVE_KEY]]).toEqual([
    false,
    '"new"',
    'session',
  ]);
});

test('a storage that was wiped while the game runs is written again from memory', () => {
  vi.spyOn(console, 'log').mockReturnValueOnce();
  for (const name of ['a', 'b']) DataLoader.save(`${key}_${name}`, name);
  DataLoader.processSaveQueue();
  const before = Object.keys(storage.texts);
  storage.clear();
  DataLoader.processSaveQueue();
  expect(Object.keys(storage.texts)).toEqual(expect.arrayContaining(before));
  expect([DataLoader.corrupted, DataLoader.checkClientSession()]).toEqual([false, true]);
});

test('the tab that was opened last owns the storage', () => {
  storage.setItem(DataLoaderTypes.CLIENT_SESSION, 'another tab');
  DataLoader.save(key, 'mine');
  DataLoader.processSaveQueue();
  expect(storage.texts).not.toHaveProperty(key);
  expect(DataLoader.load(key)).toBe('mine');
  expect(quarvel.synchronizer.clientSessionExpired).toHaveBeenCalled();
});

test.each([100_000, 700])(
  "another player's login keeps the former player's records until they return, with room for %i characters",
  (room) => {
    const others = { hollowmere_OK: '{"id":"ann"}', hollowmere_OK_map1_1: '{}' };
    const island = { code: 'wood', prizes: Array(200).fill('stone_1') };
    storage = new FakeStorage({ ...others, hollowmere: '{"id":"ann"}', hollowmere_map1_1: JSON.stringify(island) });
    const measure = () => Object.values(storage.texts).join('').length;
    const limit = measure() + room;
    storage.takes = (key, text) => measure() - (storage.getItem(key)?.length ?? 0) + text.length < limit;
    /** Opens the page; on Facebook the prefix is the bare name of the game. */
    const open = () => DataLoader.init(storage, 'hollowmere');
    open();
    DataLoader.changePlayer({ from: 'ann', to: 'bob', keepsFormer: true });
    open();
    expect([DataLoader.load('hollowmere'), DataLoader.hasKey('hollowmere_map1_1')]).toEqual([undefined, false]);
    DataLoader.save('hollowmere', { id: 'bob' });
    DataLoader.changePlayer({ from: 'bob', to: 'ann', keepsFormer: false });
    open();
    expect([DataLoader.load('hollowmere'), DataLoader.load('hollowmere_map1_1')]).toEqual([{ id: 'ann' }, island]);
    expect(storage.texts).toMatchObject(others);
    expect(Object.keys(storage.texts).join()).not.toMatch(/player_/);
  },
);
