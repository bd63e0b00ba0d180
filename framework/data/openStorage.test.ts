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

test('inside the phone app, records are read once and every change is written to the app', () => {
  const storage = openOnPhone(encodeURIComponent('{"player":"{\\"gold\\":15}","old":"1"}'));
  expect([storage.getItem('player'), storage.getItem('unknown')]).toEqual(['{"gold":15}', undefined]);
  storage.setItem('player', '{"gold":20}');
  storage.removeItem('old');
  expect(storage.getData!()).toEqual({ player: '{"gold":20}' });
  expect(store.setItem).toHaveBeenCalledWith('player', '{"gold":20}');
  expect(store.removeItem).toHaveBeenCalledWith('old');
});

test('app data that is not encoded is read as it is, and broken data counts as empty', () => {
  expect(openOnPhone('{"share":"100%"}').getItem('share')).toBe('100%');
  vi.spyOn(console, 'log').mockReturnValueOnce();
  expect(openOnPhone('{"player":').getData!()).toEqual({});
});
