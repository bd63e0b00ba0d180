import { noop } from '../../core/noop';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';

/**
 * A model that the game server keeps a copy of. After every change it stores itself on the device and then names its
 * task to the synchroniser, except when the value came from the server.
 */
export interface Synced<Info> {
  getInfo(): Info;
  updateInfo(info: Info, fromServer: boolean): void;
}

/**
 * What the server keeps, under the names that it knows. A game may lack a model, and the synchroniser is older than all
 * of them, so each is looked up when it is asked for.
 */
export const syncTasks = {
  users: () => quarvel.user,
  games: () => ({ getInfo: () => levels.gameSyncer.getInfo(), updateInfo: levels.gameSyncer.saveInfo }),
  /** Each device has its own settings: the server only hears of them. */
  settings: () => ({ getInfo: () => quarvel.settings.getSaveInfo(), updateInfo: noop }),
  serverflags: () => quarvel.serverFlags,
  tempgoods: () => quarvel.tempGoods,
  lives: () => quarvel.lives,
  boosters: () => quarvel.boostersCounter,
  dailytasks: () => quarvel.dailyTasks,
  bonuses: () => quarvel.periodicBonus,
  missions: () => quarvel.missionManager,
  competitionstatistics: () => quarvel.competitionStatistics,
  forces: () => quarvel.forces,
  /** The whole island comes back at once; it is sent by families, as below. */
  units: () =>
    quarvel.unitSyncer && { getInfo: noop, updateInfo: quarvel.unitSyncer.updateInfo.bind(quarvel.unitSyncer) },
} satisfies Record<string, () => Synced<unknown> | undefined>;

const FAMILY = 'units_';

export type SyncTask = keyof typeof syncTasks | `${typeof FAMILY}${string}`;

export const isSyncTask = (name: unknown): name is SyncTask =>
  typeof name === 'string' && (name.startsWith(FAMILY) || Object.hasOwn(syncTasks, name));

/** All that can be sent now. */
export const listSyncTasks = (): SyncTask[] => [
  ...(Object.keys(syncTasks) as SyncTask[]),
  ...Object.keys(quarvel.unitSyncer?.getAllInfo() ?? {}).map((code): SyncTask => `${FAMILY}${code}`),
];

/** The model behind a task. Nothing for a name that we don't know, such as those of a newer game. */
export function findSynced(task: string): Synced<unknown> | undefined {
  if (task.startsWith(FAMILY))
    return { getInfo: () => quarvel.unitSyncer?.getInfo(task.slice(FAMILY.length)), updateInfo: noop };
  return Object.hasOwn(syncTasks, task) ? syncTasks[task as keyof typeof syncTasks]() : undefined;
}
