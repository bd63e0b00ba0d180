import { noop } from '../../../framework/core/noop';
import { Random } from '../../../framework/core/Random';
import { BaseGame } from '../../../framework/minigames/BaseGame';
import { dailyTaskTypes } from '../../../framework/missions/dailyTaskTypes';
import { quarvel } from '../../../framework/quarvel';
import { miniGameVisit } from '../../model/miniGameVisit';
import {
  BOMBS,
  type Content,
  drawField,
  HEIGHT,
  isInside,
  listNeighbours,
  type Place,
  type PrizeKind,
  WIDTH,
} from './MineField';

export interface MinePrize {
  type: PrizeKind;
  amount: number;
}

/** Amounts by kind, in the order in which the kinds were found. */
export type Finds = Partial<Record<PrizeKind, number>>;

/** Least and greatest amount under one rock. */
const amounts: Record<PrizeKind, [least: number, most: number]> = { energy: [3, 5], coins: [2, 3], gold: [1, 2] };

const isPrize = (content: Content | undefined): content is PrizeKind => !!content && Object.hasOwn(amounts, content);

/**
 * The dragon's mine, a minesweeper game: rocks hide energy, coins, rubies and bombs, and an opened rock shows how many
 * bombs surround it. A bomb costs rubies, or ends the round and takes a part of the finds. Opening all safe rocks wins.
 */
export class MineSweeper extends BaseGame {
  static readonly REPLAY_PRICE = 20;

  // ——— What the view shows ———

  onOpen: (place: Place, bombsNearby: number) => void = noop;
  onOpenBomb: (place: Place) => void = noop;
  onFind: (place: Place, prize: MinePrize) => void = noop;
  onChangeFlag: (place: Place, isSet: boolean) => void = noop;
  onChangeRocksLeft: (amount: number) => void = noop;
  /** Asks whether the player pays for the opened bomb: call `defuse` and `resume`, or `explode`. */
  onAskContinue: (place: Place) => void = noop;
  /** Calls `done` after the explosion's animation. */
  onExplode: (place: Place, done: () => void) => void = (_place, done) => done();
  /** Called for each kind with the amount that the explosion took. */
  onLosePrize: (prize: MinePrize) => void = noop;
  /** Called at the end for each rock that is still closed. */
  onReveal: (place: Place, content: Content) => void = noop;
  onWin: () => void = noop;
  onVictory: () => void = noop;
  onLose: () => void = noop;

  readonly reward: Finds = {};
  /** Safe rocks that are still closed. */
  cellsToOpen = WIDTH * HEIGHT - BOMBS;
  /** Drawn when the first rock is opened. */
  private field?: Content[][];
  /** The part of `reward` that the last bomb leaves to a player who doesn't pay. */
  private rest: Finds = {};
  private readonly opened = new Set<string>();
  private readonly flagged = new Set<string>();

  /** True after the first opened rock. From then on, leaving costs the finds. */
  isStarted(): boolean {
    return this.field !== undefined;
  }

  isFinished(): boolean {
    return this.cellsToOpen === 0;
  }

  isClosed(place: Place): boolean {
    return isInside(place) && !this.opened.has(keyOf(place));
  }

  hasFlag(place: Place): boolean {
    return this.flagged.has(keyOf(place));
  }

  // ——— Moves ———

  open(place: Place): void {
    if (!isInside(place)) return;
    if (!this.field) {
      this.field = drawField(place);
      if (miniGameVisit.countRound()) quarvel.dailyTasks.addProgress(dailyTaskTypes.PLAY_MINESWEEPER);
      this.onChangeRocksLeft(this.cellsToOpen);
    }
    this.crack(place);
    if (this.isFinished() && this.running) this.win();
  }

  /** Sets or removes a flag, which protects a rock from being opened by mistake. */
  switchFlag(place: Place): void {
    if (!this.isClosed(place)) return;
    const isSet = !this.flagged.delete(keyOf(place));
    if (isSet) this.flagged.add(keyOf(place));
    this.onChangeFlag(place, isSet);
  }

  /** Call it when the player has paid for the bomb. If the page is closed later, the rubies are paid back. */
  defuse(): void {
    const { gold = 0 } = this.rest;
    miniGameVisit.storeFallback({ ...this.rest, gold: gold + MineSweeper.REPLAY_PRICE });
  }

  /** Ends the game when the player doesn't pay for the opened bomb, which takes a part of each find. */
  explode(place: Place): void {
    quarvel.audio.fadeOut();
    const kinds = Object.keys(this.reward) as PrizeKind[];
    const lost = kinds.map((type) => ({ type, amount: this.rest[type]! - this.reward[type]! }));
    Object.assign(this.reward, this.rest);
    miniGameVisit.end({ reward: this.reward });
    this.onExplode(place, () => {
      for (const prize of lost) this.onLosePrize(prize);
      this.reveal();
      this.onLose();
    });
  }

  private crack(place: Place): void {
    if (!this.isClosed(place) || this.hasFlag(place)) return;
    this.opened.add(keyOf(place));
    const content = this.getContent(place)!;
    if (content === 'bomb') this.openBomb(place);
    else this.openSafe(place, content);
  }

  /** Closing the page now has the same result as not paying: reloading can't undo the bomb. */
  private openBomb(place: Place): void {
    this.pause();
    const finds = Object.entries(this.reward);
    this.rest = Object.fromEntries(
      finds.map(([type, amount]) => [type, Math.floor(amount * (0.3 + 0.2 * Math.random()))]),
    );
    miniGameVisit.storeFallback(this.rest);
    this.onOpenBomb(place);
    setTimeout(() => this.onAskContinue(place), 500);
  }

  /** Opens a rock without a bomb. If no bomb is beside it, its neighbours open too. */
  private openSafe(place: Place, content: Content): void {
    const neighbours = listNeighbours(place);
    const bombs = neighbours.filter((other) => this.getContent(other) === 'bomb').length;
    this.cellsToOpen--;
    this.onChangeRocksLeft(this.cellsToOpen);
    this.onOpen(place, bombs);
    if (bombs === 0) for (const other of neighbours) this.crack(other);
    if (isPrize(content)) this.find(place, content);
  }

  private find(place: Place, type: PrizeKind): void {
    const amount = Random.random(...amounts[type]);
    this.reward[type] = (this.reward[type] ?? 0) + amount;
    this.onFind(place, { type, amount });
  }

  // ——— The end ———

  private win(): void {
    miniGameVisit.end({ reward: this.reward });
    this.finish();
    this.reveal();
    this.onWin();
    setTimeout(() => this.onVictory(), 1000);
  }

  private reveal(): void {
    for (let row = 0; row < HEIGHT; row++)
      for (let col = 0; col < WIDTH; col++) {
        const place = { col, row };
        const content = this.getContent(place)!;
        if (this.flagged.delete(keyOf(place))) this.onChangeFlag(place, false);
        if (this.isClosed(place)) this.onReveal(place, content);
      }
  }

  private getContent({ col, row }: Place): Content | undefined {
    return this.field?.[row]?.[col];
  }
}

const keyOf = ({ col, row }: Place): string => `${col},${row}`;
