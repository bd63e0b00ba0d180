import { toArray } from '../core/toArray';
import { missionSemaphores } from '../data/missionSemaphores';
import type { Reward } from '../data/rewards/Reward';
import type { MissionEntry } from './MissionEntry';

const common = {
  available: { episode: 1, level: 11, social: true },
  duration: '1 day',
  cooldown: '1 minute',
  semaphore: missionSemaphores.SEMAPHORE_SECOND,
  view: 'MissionWindow',
  startWindow: 'MissionRulesWindow',
} satisfies Partial<MissionEntry>;

/** The kinds of missions that this game has, by `missionTypes`. A game adds its own before any service is made. */
export const Missions = {
  /** In the order in which they are offered. */
  entries: new Map<number, MissionEntry>(),

  /** Whether the game has room for so many units; if not, it tells the player. */
  hasRoom: (_units: number): boolean => true,

  /** Whether the player can have a prize now. */
  canTake({ unit = [] }: Reward): boolean {
    const units = toArray(unit).reduce((sum, { amount = 1 }) => sum + amount, 0);
    return units === 0 || this.hasRoom(units);
  },

  /** What the entry leaves out is as for most missions; a field given as undefined is none. */
  add(type: number, entry: Partial<MissionEntry> & { name: string }): void {
    this.entries.set(type, { ...common, ...entry });
  },
};
