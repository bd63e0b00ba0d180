import { isLocalhost } from '../core/platform/isLocalhost';
import { findSource } from '../core/platform/sources';
import type { Platform } from './Platform';

const adapters = import.meta.glob<Platform>('./*/index.ts', { import: 'platform' });

/** Brings the code for the platform that the player came from. Where there is none he plays without login and friends. */
export async function loadPlatform(): Promise<Platform | undefined> {
  const { adapter, localAdapter = adapter } = findSource();
  const name = isLocalhost() ? localAdapter : adapter;
  return name ? adapters[`./${name}/index.ts`]!() : undefined;
}
