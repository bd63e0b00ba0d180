import { calcSource } from '../core/calcSource';
import type { Platform } from './Platform';

/** Every platform by the sources of its players. */
const platforms: Record<string, () => Promise<{ platform: Platform }>> = {
  plinga: () => import('./plinga'),
};

/** Brings the code for the platform that the player came from. Where we know none he plays without login and friends. */
export async function loadPlatform(): Promise<Platform | undefined> {
  return (await platforms[calcSource()]?.())?.platform;
}
