import type { ProjectName } from '../../core/config/projects';
import { DataLoader } from '../../data/DataLoader';
import type { KeyValueStorage } from '../../data/KeyValueStorage';
import { EventManager } from '../../flow/EventManager';
import { Forces } from '../../flow/forces/Forces';
import { SideBar } from '../../hud/SideBar';
import { MissionManager } from '../../missions/MissionManager';
import { Missions } from '../../missions/Missions';
import { quarvel } from '../../quarvel';
import { createCatalogue } from '../../store/catalogue/createCatalogue';
import { MoneyProducts } from '../../store/MoneyProducts';
import { Payments } from '../../store/Payments';
import type { StorePayments } from '../../store/StorePayments';
import { makeStore, type OpenedReward } from '../../store/testing/makeStore';
import { addLevelMissions } from '../missions/levelMissions';

interface EventPageOptions {
  name?: ProjectName;
  type?: 'match3' | 'board';
  /** The player's episode. */
  episode?: number;
  /** Substring of the names of the windows and scenes that exist. Missions without a window aren't offered. */
  windows: string;
  /** The only event of the schedule; times in epoch milliseconds. */
  event: { feature: string; start: number; finish: number; options?: Record<string, unknown> };
  createPayments?: () => StorePayments;
}

const players = Array.from({ length: 30 }, (_, id) => ({ id, name: `Ann ${id}` }));
const toDate = (time: number) => new Date(time).toISOString();

/**
 * Simulates the page of a game with levels for tests of its missions. Reward windows stay open until the test takes the
 * rewards. A new page with the same storage is a restart: data that wasn't saved is lost.
 */
export class EventPage {
  readonly opened: OpenedReward[];

  constructor(storage: KeyValueStorage, options: EventPageOptions) {
    const { name = 'gumdrift', type = 'match3', episode = 2, windows, event, createPayments } = options;
    this.opened = makeStore(createPayments ?? (() => new Payments() as never), storage).rewards;
    Object.assign(quarvel.config, { type, name, lives: true });
    Object.assign(MoneyProducts, createCatalogue({ type, name, source: 'facebook' }));
    const { feature, start, finish } = event;
    const record = { features: [feature], options: event.options, start: toDate(start), finish: toDate(finish) };
    Object.assign(quarvel, {
      eventManager: new EventManager([record]),
      competitionPlayers: {
        getAmount: () => 30,
        listPlayers: (amount: number) => players.slice(0, amount),
        onAvailableListeners: {},
      },
      friends: { getPlayer: () => ({}), listIds: () => [], playerInfoChangedListeners: {} },
      skins: { getSlot: () => undefined },
      windows: { ...quarvel.windows, isActive: () => true, isRegistered: (name: string) => name.includes(windows) },
    });
    Object.assign(quarvel.social, { getLocalStoragePreffix: () => '_facebook' });
    Object.assign(quarvel.flags, { nosocial: false });
    quarvel.forces = new Forces();
    quarvel.user.episode = episode;
    quarvel.user.level = 0;
    Missions.entries.clear();
    addLevelMissions();
    quarvel.sideBar = new SideBar([]);
    quarvel.missionManager = new MissionManager();
    quarvel.metha.focus = false;
  }

  /** Takes the rewards in all open windows and closes them. Returns the number of rewards. */
  takeRewards(): number {
    const closed = this.opened.splice(0);
    for (const { onTaken, callback } of closed) {
      onTaken?.();
      callback?.();
    }
    const next = quarvel.metha.onceNoWindowsListener;
    quarvel.metha.onceNoWindowsListener = undefined;
    next?.();
    DataLoader.processSaveQueue();
    return closed.filter(({ onTaken }) => onTaken).length;
  }

  /** Does what the placements do when the focus is free. Returns the number of rewards that were shown. */
  showEnd(): number {
    quarvel.missionManager.removeSilents();
    const mission = quarvel.missionManager.anyCompleted();
    if (mission) quarvel.missionManager.displayCompleted(mission);
    return this.takeRewards();
  }
}
