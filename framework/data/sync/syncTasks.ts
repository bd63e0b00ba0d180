import { noop } from '../../core/noop';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { goodsWithPurchases } from './goodsWithPurchases';

/**
 * A model with a copy on the game server. After each change it saves itself and calls `addUpdateTask` with its task,
 * except when the value came from the server.
 */
export interface Synced<Info> {
  getInfo(): Info;
  updateInfo(info: Info, fromServer: boolean): void;
}

/** Objects that are uploaded one family at a time. */
interface SyncedFamilies {
  getAllInfo(): Record<string, unknown>;
  getInfo(code: string): unknown;
  updateInfo(info: unknown): void;
}

/** Models that only some games have. These set them before the first upload. */
export const syncedModels: { cookiejar?: Synced<unknown>; units?: SyncedFamilies } = {};

/**
 * The models by the server's task names. They are looked up at each call, because the synchroniser is created first and
 * some games lack a model. A copy from the server is applied in this order: missions need the player's level.
 */
export const syncTasks = {
  users: () => quarvel.user,
  result: () => quarvel.userresult,
  games: () => ({ getInfo: () => levels.gameSyncer.getInfo(), updateInfo: levels.gameSyncer.saveInfo }),
  /** Settings are uploaded, but each device keeps its own. */
  settings: () => ({ getInfo: () => quarvel.settings.getSaveInfo(), updateInfo: noop }),
  serverflags: () => quarvel.serverFlags,
  tempgoods: goodsWithPurchases,
  lives: () => quarvel.lives,
  boosters: () => quarvel.boostersCounter,
  gun: () => quarvel.gun,
  dailytasks: () => quarvel.dailyTasks,
  bonuses: () => quarvel.periodicBonus,
  bonusgames: () => quarvel.bonusRoundChest,
  starchests: () => quarvel.starChest,
  heroes: () => quarvel.heroes,
  cookiejar: () => syncedModels.cookiejar,
  cardskins: () => quarvel.cardSkins,
  missions: () => quarvel.missionManager,
  competitionstatistics: () => quarvel.competitionStatistics,
  forces: () => quarvel.forces,
  packs: () => quarvel.packManager,
  piggybank: () => quarvel.piggyBank,
  subscription: () => quarvel.subscription,
  /** Progress outside the levels, such as buildings. Only some main objects store a record on the server. */
  metha: () => {
    const game = quarvel.metha.mainObject;
    return game.getInfo && game.updateInfo ? (game as Synced<unknown>) : undefined;
  },
  userdailycup: () => quarvel.dailyCup,
  userweeklycup: () => quarvel.weeklyCup,
  /** Received for the whole island at once, but sent family by family as `units_…`. */
  units: () =>
    syncedModels.units && { getInfo: noop, updateInfo: syncedModels.units.updateInfo.bind(syncedModels.units) },
} satisfies Record<string, () => Synced<unknown> | undefined>;

const FAMILY = 'units_';

export type SyncTask = keyof typeof syncTasks | `${typeof FAMILY}${string}`;

export const isSyncTask = (name: unknown): name is SyncTask =>
  typeof name === 'string' && (name.startsWith(FAMILY) || Object.hasOwn(syncTasks, name));

/** Lists all tasks that can be sent now. */
export const listSyncTasks = (): SyncTask[] => [
  ...(Object.keys(syncTasks) as SyncTask[]),
  ...Object.keys(syncedModels.units?.getAllInfo() ?? {}).map((code): SyncTask => `${FAMILY}${code}`),
];

/** Sorts task names in the order in which their values must be applied; JSON objects don't guarantee any. */
export function sortTasks(names: readonly string[]): string[] {
  const order = Object.keys(syncTasks);
  return [...order.filter((name) => names.includes(name)), ...names.filter((name) => !order.includes(name))];
}

/** Returns the model of a task. Undefined for an unknown name, such as one of a newer version. */
export function findSynced(task: string): Synced<unknown> | undefined {
  if (task.startsWith(FAMILY))
    return { getInfo: () => syncedModels.units?.getInfo(task.slice(FAMILY.length)), updateInfo: noop };
  return Object.hasOwn(syncTasks, task) ? syncTasks[task as keyof typeof syncTasks]() : undefined;
}
