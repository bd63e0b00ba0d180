import { isLocalhost } from '../core/platform/isLocalhost';
import { isStagingHost } from '../core/platform/isStaging';
import { findSource } from '../core/platform/sources';
import { quarvel } from '../quarvel';
import type { Platform } from './Platform';

const adapters = import.meta.glob<Platform>('./*/index.ts', { import: 'platform' });

/** Loads the code of the player's platform. Returns undefined where the game runs without one. */
export async function loadPlatform(): Promise<Platform | undefined> {
  const { adapter, localAdapter = adapter, fakeOnStaging } = findSource();
  const isFake = isLocalhost() || (fakeOnStaging && isStagingHost());
  const name = isFake ? localAdapter : adapter;
  const platform = name ? await adapters[`./${name}/index.ts`]!() : undefined;
  const hasMocks = isLocalhost() && (platform || !quarvel.config.isNative);
  return hasMocks ? replaceSdk(platform) : platform;
}

/** Replaces what a platform's SDK doesn't offer on localhost, so that it can be tried there. */
async function replaceSdk({ createPayments, createAds, ...platform }: Platform = {}): Promise<Platform> {
  const { hasSandbox, mockAds } = findSource();
  const { FakePayments } = await import('./FakePayments');
  const { createVideoAds } = await import('./createVideoAds');
  const otherAds = quarvel.config.isNative ? undefined : createVideoAds;
  return {
    ...platform,
    createPayments: createPayments && (hasSandbox ? createPayments : () => new FakePayments()),
    createAds: mockAds ? otherAds : (createAds ?? otherAds),
  };
}
