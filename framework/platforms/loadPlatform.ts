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
  return platform && isLocalhost() ? replaceSdk(platform) : platform;
}

/** Replaces the parts of a platform that its SDK doesn't offer on localhost, so that they can be tried there. */
async function replaceSdk(platform: Platform): Promise<Platform> {
  const { createPayments, createAds } = platform;
  const { FakePayments } = await import('./FakePayments');
  const { createVideoAds } = await import('./createVideoAds');
  return {
    ...platform,
    createPayments: createPayments && (findSource().hasSandbox ? createPayments : () => new FakePayments()),
    createAds: createAds ?? (quarvel.config.isNative ? undefined : createVideoAds),
  };
}
