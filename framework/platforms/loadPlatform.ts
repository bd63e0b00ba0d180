import { isLocalhost } from '../core/platform/isLocalhost';
import { isStagingHost } from '../core/platform/isStaging';
import { findSource } from '../core/platform/sources';
import type { Platform } from './Platform';

const adapters = import.meta.glob<Platform>('./*/index.ts', { import: 'platform' });

/** Loads the code of the player's platform. Returns undefined where the game runs without one. */
export async function loadPlatform(): Promise<Platform | undefined> {
  const { adapter, localAdapter = adapter, fakeOnStaging } = findSource();
  const isFake = isLocalhost() || (fakeOnStaging && isStagingHost());
  const name = isFake ? localAdapter : adapter;
  const platform = name ? await adapters[`./${name}/index.ts`]!() : undefined;
  if (!isLocalhost() || !platform?.createPayments) return platform;
  const { FakePayments } = await import('./FakePayments');
  return { ...platform, createPayments: () => new FakePayments() };
}
