import type { Level } from './Level';

/** Looks, texts or fonts by the difficulty of a level. Missing ones are replaced by the next easier one. */
export interface ByDifficulty<T> {
  regular: T;
  hard?: T;
  tricky?: T;
  /** For levels of bonus rounds. */
  bonus?: T;
}

/**
 * Returns the entry for a level. A bonus round precedes a tricky level, which precedes a hard one. `exists` skips
 * entries, for example images that the game doesn't have.
 */
export function byDifficulty<T>(
  level: Level | undefined,
  { regular, hard, tricky, bonus }: ByDifficulty<T>,
  exists: (entry: T) => unknown = () => true,
): T {
  const candidates: [suits: boolean | undefined, entry: T | undefined][] = [
    [level?.episode.isBonusRound(), bonus],
    [level?.isTricky(), tricky],
    [level?.isHard(), hard],
  ];
  const found = candidates.find(([suits, entry]) => suits && entry !== undefined && exists(entry));
  return found ? found[1]! : regular;
}
