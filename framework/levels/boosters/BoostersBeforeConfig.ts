import type { AvailabilityRule } from '../../data/checkAvailable';
import type { ForceConfig } from '../../flow/forces/ForceConfig';

const force = (id: number, name: string): ForceConfig => ({
  id,
  event: `${name}_boosters_before`,
  text: `messages:${name[0]!.toUpperCase()}${name.slice(1)}BoostersBefore.force`,
  position: 'bottom',
  window: true,
});
const first = force(4, 'first');
const second = force(5, 'second');
const third = force(6, 'third');

interface BoosterBeforeEntry {
  available: AvailabilityRule;
  force: ForceConfig;
  icon: string;
}

const entry = (id: number, force: ForceConfig, episode: number, level: number): BoosterBeforeEntry => ({
  available: { episode, level },
  force,
  icon: `@boosters_before#frame#booster_${id}`,
});

/** The boosters that can be chosen before a level, by id. Each kind of game has three, which unlock in this order. */
export const BoostersBeforeConfig: Record<number, BoosterBeforeEntry> = {
  5: entry(5, first, 0, 13),
  6: entry(6, second, 1, 3),
  7: entry(7, third, 1, 7),
  10: entry(10, first, 0, 14),
  11: entry(11, second, 1, 3),
  12: entry(12, third, 1, 7),
  13: entry(13, first, 0, 10),
  14: entry(14, second, 1, 3),
  15: entry(15, third, 1, 7),
};

/** Unlocks the boosters at these levels of the first episode. The table above is for games with many episodes. */
export function unlockBoostersAt(levels: readonly [number, number, number]): void {
  for (const [index, entry] of Object.values(BoostersBeforeConfig).entries())
    entry.available = { level: levels[index % levels.length] };
}
