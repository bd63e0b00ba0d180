import { EventEmitter } from '../../../framework/core/EventEmitter';
import { noop } from '../../../framework/core/noop';
import { DataLoader } from '../../../framework/data/DataLoader';
import type { LevelContent } from '../../../framework/levels/episodes/LevelContent';
import { gameSaver } from '../../../framework/levels/game/GameSaver';
import { quarvel } from '../../../framework/quarvel';
import { UnitSyncer } from '../../economy/library/UnitSyncer';
import { Game } from '../Game';
import type { GameEvents } from '../gameEvents';
import { Merge } from '../Merge';
import type { Unit } from '../Unit';
import type { UnitRecord } from '../UnitRecord';
import { UnitSaver } from '../UnitSaver';
import { equals } from '../unitFilters';
import { handClock } from './handClock';
import { installLevel } from './installLevel';
import { meadow } from './islandLevel';

/** The stored hero keeps a beginner's island from being cleared at every start. */
const HERO: UnitRecord = { code: 'dwarf', stage: 1 };

interface Player {
  level: number;
  exp: number;
  gold: number;
}

interface WorldOptions {
  level?: LevelContent;
  player?: Partial<Player>;
  /** Units that were stored before, by cell: `{ '3_4': { code: 'wheat', stage: 0 } }`. */
  units?: Record<string, UnitRecord>;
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
  readonly openedWindows: string[] = [];
  /** What the player does in a window before it closes. */
  onWindow: (name: string, ...args: unknown[]) => void = noop;
  readonly hints: string[] = [];
  readonly events: { type: string; data: GameEvents[keyof GameEvents] }[] = [];
  readonly loggedEvents: string[] = [];
  readonly player = { id: 'player', level: 0, exp: 0, gold: 15 };

  constructor({ level = meadow(10), player, units = {} }: WorldOptions = {}) {
    handClock.install();
    // The clock is common to all tests of a file: what an earlier one left running must not meddle.
    Game.currentGame?.stop();
    Object.assign(this.player, player);
    installLevel(level);
    Object.assign(quarvel, this.createServices());
    const stored = { ...units };
    if (!Object.values(units).some((unit) => equals(unit, HERO))) stored[findPlace(level, units)] = HERO;
    for (const [cell, record] of Object.entries(stored))
      this.stored.set(`hollowmere_nosocial_map${cell}`, JSON.stringify(record));
  }

  /** Opens the game and waits until the island is complete. */
  start(): Merge {
    this.load();
    this.game.counter.trigger();
    this.wait(2000);
    return this.game;
  }

  /** Reads the stored game; no time has passed yet. */
  load(): Merge {
    DataLoader.init(
      {
        getItem: (key) => this.stored.get(key) ?? null,
        setItem: (key, text) => void this.stored.set(key, text),
        removeItem: (key) => void this.stored.delete(key),
      },
      'hollowmere_nosocial',
    );
    gameSaver.games.clear();
    quarvel.unitSyncer = new UnitSyncer();
    quarvel.unitSaver = new UnitSaver();
    this.game = new Merge();
    this.game.onHintMessage = (text) => void this.hints.push(text);
    this.game.gameLevel.onLevelUp = () => this.takeNextLevel();
    return this.game;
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

  wait(milliseconds: number): void {
    handClock.advance(milliseconds);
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
    const { player } = this;
    const eventBus = new EventEmitter();
    eventBus.on(
      'gameEvent',
      (type: string, data: GameEvents[keyof GameEvents]) => void this.events.push({ type, data }),
    );
    const lives = {
      amount: 75,
      canTake: (amount: number) => lives.amount >= amount,
      setAmount: (amount: number) => {
        lives.amount = amount;
      },
      setMaxAmount: noop,
      give: (amount: number) => lives.setAmount(lives.amount + amount),
      runListeners: noop,
      processRegenerateState: noop,
    };
    const user = Object.assign(player, {
      source: 'vestora',
      save: noop,
      incProgressCompare: noop,
      onChangeGold: noop,
      setGold: (amount: number) => {
        player.gold = amount;
      },
      takeGold: (amount: number) => {
        if (player.gold < amount) return false;
        player.gold -= amount;
        return true;
      },
      isCurrentLevel: () => true,
      expAvailable: () => true,
      getDaysSinceRegistration: () => 1,
    });
    const windows = {
      open: (name: string, ...args: unknown[]) => {
        this.openedWindows.push(name);
        this.onWindow(name, ...args);
        const next = metha.onceNoWindowsListener;
        metha.onceNoWindowsListener = undefined;
        if (next) setTimeout(next);
      },
    };
    const metha = createFocus();
    return {
      user,
      lives,
      eventBus,
      windows,
      metha,
      config: { type: 'merge', name: 'hollowmere' },
      flags: {},
      social: { getLocalStoragePreffix: () => '_nosocial' },
      environment: { levelNo: 0, hasPreview: () => false },
      eventLogger: { logEvent: (name: string) => void this.loggedEvents.push(name) },
      synchronizer: { addUpdateTask: noop },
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
function findPlace({ map }: LevelContent, units: Record<string, UnitRecord>): string {
  const cells = map.flatMap((row, y) => [...row].map((ground, x) => ({ ground, cell: `${x}_${y}` })));
  return cells.findLast(({ ground, cell }) => ground !== '0' && !units[cell])?.cell ?? '';
}

type Step = (next: () => void) => void;

/** One thing at a time has the player's attention. */
function createFocus() {
  const run = (steps: readonly Step[], done: () => void) => {
    const [step, ...rest] = steps;
    if (step) step(() => run(rest, done));
    else done();
  };
  const metha = {
    focus: undefined as string | undefined,
    onceNoWindowsListener: undefined as (() => void) | undefined,
    isFocused: () => metha.focus !== undefined,
    getType: () => 5,
    showControlsWhileFocused: noop,
    compound: (done: () => void, steps: readonly Step[]) => run(steps, done),
    display: ({ focus, action, actions = [] }: { focus: string; action?: Step; actions?: readonly Step[] }) => {
      if (metha.isFocused()) return;
      metha.focus = focus;
      run(action ? [action] : actions, () => {
        metha.focus = undefined;
      });
    },
  };
  return metha;
}

function describeUnit(unit: Unit): string {
  const prizes = Array.isArray(unit.prizes)
    ? unit.prizes.map((prize) => prize.getKey()).join(' ')
    : JSON.stringify(unit.prizes);
  return `${unit.getKey()}${prizes ? ` holds ${prizes}` : ''}`;
}
