import { createConfig } from '../../../framework/core/config/createConfig';
import { EventEmitter } from '../../../framework/core/EventEmitter';
import { noop } from '../../../framework/core/noop';
import { appVisibility } from '../../../framework/core/platform/appVisibility';
import { ONE_HOUR } from '../../../framework/core/time/durations';
import { DataLoader } from '../../../framework/data/DataLoader';
import type { KeyValueStorage } from '../../../framework/data/KeyValueStorage';
import { Lives } from '../../../framework/data/Lives';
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

/** The stored hero keeps a beginner's island from being cleared at every start. */
const HERO: UnitRecord = { code: 'dwarf', stage: 1 };

export interface WorldOptions {
  level?: IslandContent;
  player?: Partial<UserRecord>;
  /** Units that were stored before, by cell: `{ '3_4': { code: 'wheat', stage: 0 } }`. */
  units?: Record<string, UnitRecord>;
  /** The player opens the game for the first time. */
  isNew?: boolean;
  /** Connects the device with a game server. */
  line?: Line;
}

/** What a page with a server does more at its start. */
interface Line {
  /** The storage can be read, and the player isn't there yet. */
  open(): void;
  /** All services stand, and the island isn't there yet. */
  compare(): void;
}

/**
 * A device with a player and his stored game, without a screen. Games are started, left and started again on it;
 * windows close as soon as they open, and time stands still until `wait`.
 *
 *     const world = new TestWorld({ units: { '1_1': { code: 'wheat', stage: 0 } } });
 *     const game = world.start();
 */
export class TestWorld {
  game!: Merge;
  readonly stored = new Map<string, string>();
  /** Whether the device has room for another text. */
  hasRoom: () => boolean = () => true;
  /** Hears of every single change of what is stored. */
  onStored: () => void = noop;
  readonly openedWindows: string[] = [];
  /** What the player does in a window before it closes. */
  onWindow: (name: string, ...args: unknown[]) => void = noop;
  readonly hints: string[] = [];
  readonly events: { type: string; data: GameEvents[keyof GameEvents] }[] = [];
  readonly loggedEvents: string[] = [];
  /** The page makes its other services, just before the island. */
  onLoadPage: () => void = noop;

  private readonly line?: Line;

  constructor({ level = meadow(10), player, units = {}, isNew, line }: WorldOptions = {}) {
    this.line = line;
    handClock.install();
    // The clock is common to all tests of a file: what an earlier one left running must not meddle.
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

  /** Opens the page anew and reads the stored game; no time has passed yet. */
  load(): Merge {
    handClock.forgetTimeouts();
    DataLoader.init(this.openStorage(), 'hollowmere_nosocial');
    gameSaver.games.clear();
    this.line?.open();
    quarvel.metha = new Metha();
    quarvel.metha.freeFocus('initialize');
    quarvel.user = new User();
    quarvel.lives = new Lives();
    quarvel.unitSyncer = new UnitSyncer();
    quarvel.unitSaver = new UnitSaver();
    this.onLoadPage();
    this.line?.compare();
    return this.openIsland();
  }

  /** The island's scene begins, in the page that is open. */
  openIsland(): Merge {
    this.game = new Merge();
    this.game.onHintMessage = (text) => void this.hints.push(text);
    this.game.onPlayMine = (_cell, done) => done();
    this.game.gameLevel.onLevelUp = () => this.takeNextLevel();
    return this.game;
  }

  /** As in a browser, its texts are fields too. */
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

  /** Leaves the game in the middle of whatever goes on. */
  stop(): void {
    this.game.stop();
    DataLoader.processSaveQueue();
  }

  restart(): Merge {
    this.stop();
    return this.start();
  }

  /** The page is killed, and whatever isn't on the device is lost. */
  crash(): Merge {
    this.game.stop();
    Game.currentMiniGame = undefined;
    return this.start();
  }

  /** Back on the island after a battle or a round in the mine, which always end well here. */
  returnToIsland(): Merge {
    miniGameVisit.end({ fog: true });
    return this.start();
  }

  get player(): User {
    return quarvel.user;
  }

  /** For hours the player doesn't sit before the screen: nobody points at moves meanwhile. */
  wait(milliseconds: number): void {
    appVisibility.setHidden(milliseconds >= ONE_HOUR);
    handClock.advance(milliseconds);
    appVisibility.setHidden(false);
  }

  /** The player's finger: takes the unit at one cell and lets it go over another. */
  drag(fromX: number, fromY: number, toX: number, toY: number): void {
    const unit = this.game.map.getUnit(fromX, fromY) as Unit;
    if (!unit.handleDragStart()) return;
    unit.handleDragMove(toX, toY);
    unit.handleDragEnd();
  }

  /** A tap, as the map passes it on. */
  tap(x: number, y: number): void {
    const unit = this.game.map.getUnitWithHead(x, y);
    if (unit && !unit.onTouchBeginEvent()) unit.handleClick();
  }

  /** All units by cell, with what they hold. */
  describe(): Record<string, string> {
    const units = this.game.map.listUnits().filter((unit) => unit.isNeedSave());
    return Object.fromEntries(units.map((unit) => [`${unit.x}_${unit.y}`, describeUnit(unit)]));
  }

  /** As the window of the new level does when it closes. */
  private takeNextLevel(): void {
    const { gameLevel } = this.game;
    const prize = gameLevel.levelUpPrize();
    gameLevel.moveToNextLevel();
    for (const [kind, amount] of Object.entries(prize)) this.game.addReward(kind, amount);
  }

  private createServices() {
    const eventBus = new EventEmitter();
    eventBus.on(
      'gameEvent',
      (type: string, data: GameEvents[keyof GameEvents]) => void this.events.push({ type, data }),
    );
    const windows = {
      isActive: () => false,
      isRegistered: () => true,
      currentWindow: noop,
      open: (name: string, ...args: unknown[]) => {
        this.openedWindows.push(name);
        this.onWindow(name, ...args);
        // A window that opens closes at once, and the flow goes on.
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
      social: { getLocalStoragePreffix: () => '_nosocial' },
      environment: { levelNo: 0, isSceneWithPreview: () => false, getScreen: () => 'island' },
      eventLogger: { logEvent: (name: string) => void this.loggedEvents.push(name) },
      synchronizer: { addUpdateTask: noop },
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

/** The last free cell, where he is in nobody's way. */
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
