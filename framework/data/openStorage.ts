import { askApp } from '../core/platform/askApp';
import { decodeWebViewData, type NativeBridges } from '../core/platform/nativeBridges';
import type { KeyValueStorage } from './KeyValueStorage';

/** Returns the phone app's storage, or else the browser's local storage. Undefined when the browser forbids it. */
export function openStorage(): KeyValueStorage | undefined {
  const ofPhone = askApp(({ LocalStoragePlugin: plugin }) => (plugin?.isInitialized() ? mirror(plugin) : undefined));
  if (ofPhone) return ofPhone;
  try {
    return window.localStorage;
  } catch {
    return undefined;
  }
}

/** Reads all texts once, because calls to the app are slow. Changes are written to the app first. */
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
