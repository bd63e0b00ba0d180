import type { AvailabilityRule } from './checkAvailable';

const rules = {
  BEAT_FRIEND: { episode: 0, level: 5 },
  BOOSTERS_BEFORE: { episode: 0, level: 4, has: 'boostersBefore' },
  CREATE_SHORTCUT: { episode: 0, level: 5 },
  DAILY_CUP: { episode: 5, level: 0, registered: '7 days', lacks: 'noDailyCup' },
  DAILY_LEVEL: { has: 'dailyLevel', language: 'ru' },
  DAILY_TASKS: { episode: 2, level: 13 },
  GUN: { episode: 1, level: 8, payments: true, lacks: 'noGun' },
  HELP_FROM_FRIENDS: { episode: 0, level: 9 },
  LEADER_BOARD: { episode: 1, level: 3 },
  /** From this level on, the comeback reminder waits longer. */
  LETS_PLAY: { episode: 1, level: 0 },
  PERIODIC_BONUS: { episode: 1, level: 1, registered: '1 hour' },
  PIGGY_BANK: { episode: 1, level: 12 },
  PROMOTION: { episode: 1, level: 10 },
  SHARE_REWARD: { episode: 2, level: 1 },
  WEEKLY_CUP: { episode: 0, level: 0, has: 'weeklyCup' },
} satisfies Record<string, AvailabilityRule>;

export type AvailableFeature = keyof typeof rules;

/** When each feature opens. The start adds the rules of the running game: `availables` in its module. */
export const Availables: Record<AvailableFeature, AvailabilityRule> = rules;
