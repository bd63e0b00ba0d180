import { loadSdk } from '../core/platform/loadSdk';

/** Loads a platform's script into the page. Rejects after several attempts. */
export function loadScript(address: string): Promise<void> {
  return new Promise((onSuccess, reject) =>
    loadSdk(address, { onSuccess, onFailure: () => reject(new Error(`the script ${address} did not load`)) }),
  );
}
