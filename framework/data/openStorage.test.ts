import { afterEach, expect, test, vi } from 'vitest';
import { nativeBridges } from '../core/platform/nativeBridges';
import { openStorage } from './openStorage';

const store = { setItem: vi.fn(), removeItem: vi.fn(), isInitialized: () => true };

function openOnPhone(data: string) {
  nativeBridges.LocalStoragePlugin = { ...store, getData: () => data };
  return openStorage()!;
}

afterEach(() => {
  delete nativeBridges.LocalStoragePlugin;
});

test('on a phone the app keeps the records: it is asked once and hears of every change', () => {
  const storage = openOnPhone(encodeURIComponent('{"player":"{\\"gold\\":15}","old":"1"}'));
  expect([storage.getItem('player'), storage.getItem('unknown')]).toEqual(['{"gold":15}', undefined]);
  storage.setItem('player', '{"gold":20}');
  storage.removeItem('old');
  expect(storage.getData!()).toEqual({ player: '{"gold":20}' });
  expect(store.setItem).toHaveBeenCalledWith('player', '{"gold":20}');
  expect(store.removeItem).toHaveBeenCalledWith('old');
});

test('a text of the app that isn’t encoded is read as it is; a broken one counts as empty', () => {
  expect(openOnPhone('{"share":"100%"}').getItem('share')).toBe('100%');
  vi.spyOn(console, 'log').mockReturnValueOnce();
  expect(openOnPhone('{"player":').getData!()).toEqual({});
});
