import { askApp } from '../core/platform/askApp';
import { decodeWebViewData, type NativeBridges } from '../core/platform/nativeBridges';
import type { KeyValueStorage } from './KeyValueStorage';

/**
 * The phone's own store inside the app, the browser's elsewhere, or when the phone's is out of order; nothing where the
 * player's browser forbids it.
 */
export function openStorage(): KeyValueStorage | undefined {
  const ofPhone = askApp(({ LocalStoragePlugin: plugin }) => (plugin?.isInitialized() ? mirror(plugin) : undefined));
  if (ofPhone) return ofPhone;
  try {
    return window.localStorage;
  } catch {
    return undefined;
  }
}

/** Asking the phone is slow, so it is asked once; every change goes there first. */
function mirror(plugin: NonNullable<NativeBridges['LocalStoragePlugin']>): KeyValueStorage {
  const data = readAll(plugin.getData());
  return {
    getItem: (key) => data[key],
    setItem(key, text) {
      plugin.setItem(key, text);
      data[key] = text;
    },
    removeItem(key) {
      plugin.removeItem(key);
      delete data[key];
    },
    getData: () => data,
  };
}

function readAll(text: string): Record<string, string> {
  try {
    return Object(JSON.parse(decodeWebViewData(text)));
  } catch (error) {
    console.log('error decode localstorage data', error);
    return {};
  }
}
