import type { TestWorld } from './TestWorld';

/** Replaces local storage with that of another device and returns the old contents. */
export function changeDevice(world: TestWorld, other: ReadonlyMap<string, string>): Map<string, string> {
  world.stop();
  const stored = new Map(world.stored);
  world.stored.clear();
  for (const [key, text] of other) world.stored.set(key, text);
  world.load();
  return stored;
}
