import { toArray } from '../core/toArray';
import { missionSemaphores } from '../data/missionSemaphores';
import type { Reward } from '../data/rewards/Reward';
import { quarvel } from '../quarvel';
import type { MissionEntry } from './MissionEntry';

const common = {
  available: { episode: 1, level: 11, social: true },
  duration: '1 day',
  cooldown: '1 minute',
  semaphore: missionSemaphores.SEMAPHORE_SECOND,
  view: 'MissionWindow',
  startWindow: 'MissionRulesWindow',
} satisfies Partial<MissionEntry>;

/** Registry of the game's mission types. A game fills it before the services are created. */
export const Missions = {
  /** By number of `missionTypes`, in the order in which they are offered. */
  entries: new Map<number, MissionEntry>(),

  /** Set by the game. Returns whether there is room for this number of units; if not, the game shows a hint. */
  hasRoom: (_units: number): boolean => true,

  /** Set by the game. Returns whether the player has met these units; if not, the game shows a hint. */
  knowsUnits: (_reward: Reward): boolean => true,

  /** True when there is room for the units of a prize. */
  canTake({ unit = [] }: Reward): boolean {
    const units = toArray(unit).reduce((sum, { amount = 1 }) => sum + amount, 0);
    return units === 0 || this.hasRoom(units);
  },

  /** Returns the image of the items that a mission collects. A season may replace it. */
  findIcon(type: number): string | undefined {
    const { icon, gameIcon } = this.entries.get(type) ?? {};
    const usual = gameIcon && quarvel.environment.isGameScene() ? gameIcon : icon;
    return quarvel.skins.getSlot<string>('missionIcon', { type }) ?? usual;
  },

  /** Adds a type. Missing fields get common values; a field set to undefined stays undefined. */
  add(type: number, entry: Partial<MissionEntry> & { name: string }): void {
    this.entries.set(type, { ...common, ...entry });
  },
};
