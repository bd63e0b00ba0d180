import { read } from '../../core/read';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import type { Synced } from '../../data/sync/syncTasks';
import type { GameBase } from '../../levels/game/GameBase';
import { quarvel } from '../../quarvel';

/** The parts of a word game on a keypad that are needed to measure the player's speed. */
export interface WordGame extends GameBase {
  /** Returns the number of words in the level. */
  countWords(): number;
  /** Returns the number of letters on the keypad. */
  countKeys(): number;
}

/** Initial seconds for one word, by number of keys on the keypad, and for one difference between two images. */
const DEFAULTS = {
  brd_l4: 8,
  brd_l5: 15,
  brd_l6: 20,
  brd_l7: 30,
  brd_l8: 40,
  brd_l9: 50,
  diff_time: 30,
};
type Speed = keyof typeof DEFAULTS;
const speeds = Object.keys(DEFAULTS) as Speed[];

/** False for times that are too short or too long to be a real measurement, for example after an interruption. */
const isLikely = (speed: Speed, seconds = 0) => seconds > DEFAULTS[speed] / 5 && seconds < DEFAULTS[speed] * 5;

const readSpeeds = read.table(read.number());
const keypadOf = (keys: number) => `brd_l${keys}` as Speed;

/** Measures how fast the player solves levels. Opponents in tournaments get a similar speed. */
export class CompetitionStatistics implements Synced<Partial<Record<Speed, number>>> {
  private data: Record<Speed, number> = { ...DEFAULTS };

  constructor() {
    this.load(DataLoader.load(DataLoaderTypes.COMPETITION_STATISTICS));
  }

  /** Measures a word game at its end. Other games are ignored. */
  onGameStarted(game: GameBase): void {
    if (quarvel.config.type !== 'board') return;
    const played = game as WordGame;
    played.onChangeOutcomeListeners.competitionStatistics = () => {
      const seconds = Math.floor(played.timer.getTime() / played.countWords() / 1000);
      this.saveBoardGameWordOpenByKeypadLengthTime(played.countKeys(), seconds);
    };
  }

  /** Learns the player's time for a word. `keys` is the number of letters on the keypad. */
  saveBoardGameWordOpenByKeypadLengthTime(keys: number, seconds: number): void {
    this.learn(keypadOf(keys), seconds);
  }

  getBoardGameWordOpenByKeypadLengthTime(keys: number): number {
    return this.data[keypadOf(Math.min(9, Math.max(4, keys)))];
  }

  /** Games with differences call it for each one that the player finds. */
  saveOneDifferenceFindTime(seconds: number): void {
    this.learn('diff_time', seconds);
  }

  getOneDifferenceFindTime(): number {
    return this.data.diff_time;
  }

  // ——— The record ———

  /** Returns only values that differ from the defaults. */
  getInfo(): Partial<Record<Speed, number>> {
    return Object.fromEntries(
      speeds.filter((speed) => this.data[speed] !== DEFAULTS[speed]).map((speed) => [speed, this.data[speed]]),
    );
  }

  updateInfo(info: unknown, fromServer = false): void {
    this.load(info);
    this.save(fromServer);
  }

  /** Updates the moving average: the latest game weighs a tenth. */
  private learn(speed: Speed, seconds: number): void {
    if (!(speed in DEFAULTS) || !isLikely(speed, seconds)) return;
    this.data[speed] = Math.round(0.9 * this.data[speed] + 0.1 * seconds);
    this.save();
  }

  private load(info: unknown): void {
    const stored = readSpeeds(info) ?? {};
    const choose = (speed: Speed) => (isLikely(speed, stored[speed]) ? stored[speed]! : DEFAULTS[speed]);
    this.data = Object.fromEntries(speeds.map((speed) => [speed, choose(speed)])) as Record<Speed, number>;
  }

  private save(fromServer = false): void {
    DataLoader.save(DataLoaderTypes.COMPETITION_STATISTICS, this.getInfo());
    if (!fromServer) quarvel.synchronizer.addUpdateTask('competitionstatistics');
  }
}
