import { noop } from '../../../framework/core/noop';
import { Random } from '../../../framework/core/Random';
import { read } from '../../../framework/core/read';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { hasPaused, readStart } from '../../../framework/core/time/wallClock';
import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import { PixelsSwarm } from './PixelsSwarm';

/** How large swarms are, one of these numbers, and how long the player waits for them. */
const LEVELS = [
  { amount: [4, 5, 5, 6], timeout: '30 seconds' },
  { amount: [3, 4], timeout: '3 minutes' },
  { amount: [2, 3, 3, 4], timeout: '4 minutes' },
  { amount: [2, 3], timeout: '5 minutes' },
  { amount: [2], timeout: '10 minutes' },
] as const;

/** Where a new player begins, and how long he waits for his first swarm. */
const FIRST_LEVEL = 2;
const FIRST_TIMEOUT = '20 seconds';
/** How often we look whether the player has discovered enough fruit. */
const BETWEEN_INIT_TIMEOUT = '5 seconds';
const FRUITS_NEEDED = 2;
/** Who comes back after this time is welcomed with a large swarm. */
const CLEAR_TIMEOUT = '1 hour';

const readRecord = read.record({ level: read.whole(0, LEVELS.length - 1), time: read.time }, 'level', 'time');

export interface PixelsRecord {
  level: number;
  /** When the player began to wait. */
  time: number;
}

/**
 * Sends swarms of magic bugs over the island, one after the other. Whoever catches some of a swarm gets a smaller one
 * next time, and waits longer for it.
 */
export class PixelsPlanner {
  onCreateSwarm: (swarm: PixelsSwarm) => void = noop;

  private level = FIRST_LEVEL;
  private time = 0;
  private inited = false;
  private firstTime = false;
  private waitingRestart = false;
  private waitTimeout?: LongTimeout;
  private readonly stored?: PixelsRecord;

  constructor(record?: unknown) {
    this.stored = readRecord(record);
    const { editorMode, adminMode, wysiwygMode } = quarvel.config;
    if (!editorMode && !adminMode && !wysiwygMode) this.init();
  }

  save(): PixelsRecord | undefined {
    const { inited, stored, level, time } = this;
    return inited ? { level, time } : stored;
  }

  clear(): void {
    cancelTimer(this.waitTimeout);
    this.waitTimeout = undefined;
  }

  /** A feast begins: the next swarm is a large one, and comes soon. */
  restart(): void {
    if (!this.inited) return;
    this.waitingRestart = true;
    if (this.waitTimeout) {
      this.clear();
      this.startCurrentLevel();
      return;
    }
    this.level = 0;
    this.game.storeSave();
  }

  private init(): void {
    const { stored, game } = this;
    if (game.unitsLibrary.listAvailableByType('fruit').length < FRUITS_NEEDED) {
      this.wait(BETWEEN_INIT_TIMEOUT, () => this.init());
      return;
    }
    this.inited = true;
    this.firstTime = !stored;
    this.level = stored?.level ?? FIRST_LEVEL;
    this.time = readStart(stored?.time ?? Date.now());
    this.startCurrentLevel();
  }

  private startCurrentLevel(): void {
    if (this.waitTimeout) return;
    if (this.waitingRestart || hasPaused(this.time, parseInterval(CLEAR_TIMEOUT))) this.level = 0;
    this.waitingRestart = false;
    this.time = Date.now();
    this.game.storeSave();
    this.wait(this.firstTime ? FIRST_TIMEOUT : LEVELS[this.level]!.timeout, () => this.sendPixels());
    this.firstTime = false;
  }

  private sendPixels(): void {
    const swarm = new PixelsSwarm({
      amount: Random.choose<number>(LEVELS[this.level]!.amount)!,
      onFirstCollected: () => this.nextLevel(),
      onFinish: () => this.startCurrentLevel(),
    });
    this.onCreateSwarm(swarm);
  }

  private nextLevel(): void {
    if (this.level === LEVELS.length - 1) return;
    this.level += 1;
    this.game.storeSave();
  }

  private wait(time: string, callback: () => void): void {
    this.waitTimeout = new LongTimeout(() => {
      this.waitTimeout = undefined;
      callback();
    }, parseInterval(time));
  }

  private get game(): Merge {
    return Game.currentGame as Merge;
  }
}
