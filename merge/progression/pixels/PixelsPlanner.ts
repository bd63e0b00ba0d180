import { noop } from '../../../framework/core/noop';
import { Random } from '../../../framework/core/Random';
import { read } from '../../../framework/core/read';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { hasPaused, readStart } from '../../../framework/core/time/wallClock';
import { quarvel } from '../../../framework/quarvel';
import { getGame } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import { PixelsSwarm } from './PixelsSwarm';

/** Possible sizes of a swarm and the wait before it. Each caught swarm leads to the next row. */
const LEVELS = [
  { amount: [4, 5, 5, 6], timeout: '30 seconds' },
  { amount: [3, 4], timeout: '3 minutes' },
  { amount: [2, 3, 3, 4], timeout: '4 minutes' },
  { amount: [2, 3], timeout: '5 minutes' },
  { amount: [2], timeout: '10 minutes' },
] as const;

/** Row and wait of a new player's first swarm. */
const FIRST_LEVEL = 2;
const FIRST_TIMEOUT = '20 seconds';
/** Interval of the check whether enough fruits are discovered. */
const BETWEEN_INIT_TIMEOUT = '5 seconds';
const FRUITS_NEEDED = 2;
/** After an absence of this length, the planner starts again with the largest swarm. */
const CLEAR_TIMEOUT = '1 hour';

const readRecord = read.record({ level: read.whole(0, LEVELS.length - 1), time: read.time }, 'level', 'time');

export interface PixelsRecord {
  level: number;
  /** Epoch milliseconds at which the current wait began. */
  time: number;
}

/**
 * Sends swarms of pixels over the island, one after the other. Each caught swarm makes the next one smaller and its
 * wait longer.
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

  /** Starts again with the largest swarm and the shortest wait. Called when a feast begins. */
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
    return getGame();
  }
}
