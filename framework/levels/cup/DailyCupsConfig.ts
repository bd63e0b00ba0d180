import type { AvailableFeature } from '../../data/Availables';
import type { DataLoaderType } from '../../data/DataLoaderTypes';
import type { SyncTask } from '../../data/sync/syncTasks';

/** Settings that differ between the daily and the weekly cup. */
export interface CupRules {
  available: AvailableFeature;
  /** First episode whose levels are played in the cup. */
  firstEpisode: number;
  serverTaskName: SyncTask;
  storageKey: DataLoaderType;
  /** The table of prizes in the reward tables. */
  rewards: 'DailyCup' | 'WeeklyCup';
  /** Window before the prize. */
  victoryWindow?: string;
  /** True when the next cup starts by itself after one without a prize. */
  autoRestart: boolean;
}

/** The cups by type. */
export const DailyCupsConfig: readonly [daily: CupRules, weekly: CupRules] = [
  {
    available: 'DAILY_CUP',
    firstEpisode: 5,
    serverTaskName: 'userdailycup',
    storageKey: 'DAILY_CUP',
    rewards: 'DailyCup',
    autoRestart: false,
  },
  {
    available: 'WEEKLY_CUP',
    firstEpisode: 5,
    serverTaskName: 'userweeklycup',
    storageKey: 'WEEKLY_CUP',
    rewards: 'WeeklyCup',
    autoRestart: true,
  },
];
