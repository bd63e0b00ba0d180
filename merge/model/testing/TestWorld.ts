import type { BusEvents } from '../../../framework/core/BusEvents';
import { createConfig } from '../../../framework/core/config/createConfig';
import { EventEmitter } from '../../../framework/core/EventEmitter';
import { noop } from '../../../framework/core/noop';
import { appVisibility } from '../../../framework/core/platform/appVisibility';
import { ONE_HOUR } from '../../../framework/core/time/durations';
import { DataLoader } from '../../../framework/data/DataLoader';
import type { KeyValueStorage } from '../../../framework/data/KeyValueStorage';
import { Lives } from '../../../framework/data/Lives';
import { syncedModels } from '../../../framework/data/sync/syncTasks';
import { User, type UserRecord } from '../../../framework/data/User';
import { Metha } from '../../../framework/flow/Metha';
import { gameSaver } from '../../../framework/levels/game/GameSaver';
import { quarvel } from '../../../framework/quarvel';
import { UnitSyncer } from '../../economy/library/UnitSyncer';
import { Game } from '../Game';
import type { GameEvents } from '../gameEvents';
import type { IslandContent } from '../IslandContent';
import { Merge } from '../Merge';
import { miniGameVisit } from '../miniGameVisit';
import { receiveMiniGame } from '../receiveMiniGame';
import type { Unit } from '../Unit';
import type { UnitRecord } from '../UnitRecord';
import { UnitSaver } from '../UnitSaver';
import { equals } from '../unitFilters';
import { handClock } from './handClock';
import { installLevel } from './installLevel';
import { meadow } from './islandLevel';

/** A saved hero. Without it, each start would clear the island of a new player. */
const HERO: UnitRecord = { code: 'dwarf', stage: 1 };

export interface WorldOptions {
  level?: IslandContent;
  player?: Partial<UserRecord>;
  /** Saved units by cell: `{ '3_4': { code: 'wheat', stage: 0 } }`. */
  units?: Record<string, UnitRecord>;
  /** True for a player without a saved game. */
  isNew?: boolean;
  /** Connects the device with a game server. */
  line?: Line;
}

/** Additional steps of a page with a server. */
interface Line {
  /** Called when local storage can be read, before the player is created. */
  open(): void;
  /** Called when all services exist, before the island is created. */
  compare(): void;
}

/**
 * A simulated device without a screen: a player, local storage and a game that can be restarted. Windows close as soon
 * as they open, and time passes only during `wait`.
 *
 *     const world = new TestWorld({ units: { '1_1': { code: 'wheat', stage: 0 } } });
 *     const game = world.start();
 */
export class TestWorld {
  game!: Merge;
  readonly stored = new Map<string, string>();
  /** Returns false to let the next write fail, as on a full device. */
  hasRoom: () => boolean = () => true;
  /** Called after each write. */
  onStored: () => void = noop;
  readonly openedWindows: string[] = [];
  /** Simulates the player's actions in a window before it closes. */
  onWindow: (name: string, ...args: unknown[]) => void = noop;
  readonly hints: string[] = [];
  readonly events: { type: string; data: GameEvents[keyof GameEvents] }[] = [];
  readonly loggedEvents: string[] = [];
  /** Called before the island is created. Add further services here. */
  onLoadPage: () => void = noop;

  private readonly line?: Line;

  constructor({ level = meadow(10), player, units = {}, isNew, line }: WorldOptions = {}) {
    this.line = line;
    handClock.install();
    // All tests of a file share the clock: stop the timers of the previous test.
    Game.currentGame?.stop();
    installLevel(level);
    Object.assign(quarvel, this.createServices());
    this.stored.set('hollowmere_nosocial', JSON.stringify({ id: 'player', gold: 15, exp: 0, ...player }));
    const stored = { ...units };
    if (!isNew && !Object.values(units).some((unit) => equals(unit, HERO))) stored[findPlace(level, units)] = HERO;
    for (const [cell, record] of Object.entries(stored))
      this.stored.set(`hollowmere_nosocial_map${cell}`, JSON.stringify(record));
  }

  /** Opens the game and waits until the island is complete. */
  start(): Merge {
    this.load();
    this.wait(receiveMiniGame(this.game));
    this.game.counter.trigger();
    this.wait(2000);
    return this.game;
  }

  /** Reloads the page and reads the saved game. No time passes. */
  load(): Merge {
    handClock.forgetTimeouts();
    DataLoader.init(this.openStorage(), 'hollowmere_nosocial');
    gameSaver.games.clear();
    this.line?.open();
    quarvel.metha = new Metha();
    quarvel.metha.freeFocus('initialize');
    quarvel.user = new User();
    quarvel.lives = new Lives();
    syncedModels.units = quarvel.unitSyncer = new UnitSyncer();
    quarvel.unitSaver = new UnitSaver();
    this.onLoadPage();
    this.line?.compare();
    return this.openIsland();
  }

  /** Creates the island without reloading the page. */
  openIsland(): Merge {
    this.game = new Merge();
    this.game.onHintMessage = (text) => void this.hints.push(text);
    this.game.onPlayMine = (_cell, done) => done();
    this.game.gameLevel.onLevelUp = () => this.takeNextLevel();
    return this.game;
  }

  /** Returned with its keys as properties, like the browser's `localStorage`. */
  private openStorage(): KeyValueStorage {
    const storage: KeyValueStorage = {
      getItem: (key) => this.stored.get(key) ?? null,
      setItem: (key, text) => {
        if (!this.hasRoom()) throw new Error('QuotaExceededError');
        this.stored.set(key, text);
        this.onStored();
      },
      removeItem: (key) => {
        this.stored.delete(key);
        this.onStored();
      },
    };
    return Object.assign(Object.create(storage), Object.fromEntries(this.stored));
  }

  /** Leaves the game without waiting for animations, and saves. */
  stop(): void {
    this.game.stop();
    DataLoader.processSaveQueue();
  }

  restart(): Merge {
    this.stop();
    return this.start();
  }

  /** Restarts without saving: pending writes are lost. */
  crash(): Merge {
    this.game.stop();
    Game.currentMiniGame = undefined;
    return this.start();
  }

  /** Returns from a battle or a round in the mine. Battles are always won. */
  returnToIsland(): Merge {
    miniGameVisit.end({ fog: true });
    return this.start();
  }

  get player(): User {
    return quarvel.user;
  }

  /** Waits of an hour and more hide the page, so that no hints appear. */
  wait(milliseconds: number): void {
    appVisibility.setHidden(milliseconds >= ONE_HOUR);
    handClock.advance(milliseconds);
    appVisibility.setHidden(false);
  }

  /** Drags the unit from one cell to another. */
  drag(fromX: number, fromY: number, toX: number, toY: number): void {
    const unit = this.game.map.getUnit(fromX, fromY) as Unit;
    if (!unit.handleDragStart()) return;
    unit.handleDragMove(toX, toY);
    unit.handleDragEnd();
  }

  /** Taps a cell. */
  tap(x: number, y: number): void {
    const unit = this.game.map.getUnitWithHead(x, y);
    if (unit && !unit.onTouchBeginEvent()) unit.handleClick();
  }

  /** Returns the key of each unit and the prizes it holds, by cell. */
  describe(): Record<string, string> {
    const units = this.game.map.listUnits().filter((unit) => unit.isNeedSave());
    return Object.fromEntries(units.map((unit) => [`${unit.x}_${unit.y}`, describeUnit(unit)]));
  }

  /** Does what the level-up window does when it closes. */
  private takeNextLevel(): void {
    const { gameLevel } = this.game;
    const prize = gameLevel.levelUpPrize();
    gameLevel.moveToNextLevel();
    for (const [kind, amount] of Object.entries(prize)) this.game.addReward(kind, amount);
  }

  private createServices() {
    const eventBus = new EventEmitter<BusEvents>();
    eventBus.on('gameEvent', (type, data) => void this.events.push({ type, data }));
    const windows = {
      isActive: () => false,
      isRegistered: () => true,
      currentWindow: noop,
      open: (name: string, ...args: unknown[]) => {
        this.openedWindows.push(name);
        this.onWindow(name, ...args);
        // Close the window at once and continue the flow.
        setTimeout(() => {
          const next = quarvel.metha.onceNoWindowsListener;
          quarvel.metha.onceNoWindowsListener = undefined;
          next?.();
        });
      },
    };
    return {
      eventBus,
      windows,
      config: createConfig({ projectName: 'hollowmere', version: '1', source: 'vestora' }),
      flags: {},
      scenes: { isRegistered: () => false, hasPendingSize: () => false },
      social: { getLocalStoragePreffix: () => '_nosocial' },
      environment: {
        levelNo: 0,
        isSceneWithPreview: () => false,
        isEditorScene: () => false,
        getScreen: () => 'island',
      },
      eventLogger: { logEvent: (name: string) => void this.loggedEvents.push(name) },
      synchronizer: { addUpdateTask: noop, sendPending: noop },
      playSession: { inc: noop, endSession: noop },
      abTest: {},
      friends: { listIds: () => [] },
      restClient: { post: noop },
      settings: { language: 'en' },
      tempGoods: { checkGoodBuyed: () => false },
      localPushes: { sendPush: noop, cancelPush: noop },
      missionManager: { findByType: noop, getRunningMission: noop, dispatchEvent: () => false },
      dailyTasks: { addProgress: noop },
      piggyBank: { isActive: () => false },
      rewardedAdsManager: { isAvailable: () => false },
      sideBar: { refreshAllIcons: noop, resetByClassName: noop },
      placements: { run: noop },
      audio: { playSound: noop },
    };
  }
}

/** Returns the last free cell, where a unit is out of the way. */
function findPlace({ map }: IslandContent, units: Record<string, UnitRecord>): string {
  const cells = map.flatMap((row, y) => [...row].map((ground, x) => ({ ground, cell: `${x}_${y}` })));
  return cells.findLast(({ ground, cell }) => ground !== '0' && !units[cell])?.cell ?? '';
}

function describeUnit(unit: Unit): string {
  const prizes = Array.isArray(unit.prizes)
    ? unit.prizes.map((prize) => prize.getKey()).join(' ')
    : JSON.stringify(unit.prizes);
  return `${unit.getKey()}${prizes ? ` holds ${prizes}` : ''}`;
}
