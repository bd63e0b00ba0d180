import { Messages } from '../../framework/core/Messages';
import { Random } from '../../framework/core/Random';
import { read } from '../../framework/core/read';
import type { Match3Game } from '../../framework/levels/boosters/match3Boosters';
import type { ProlongableGame } from '../../framework/levels/boosters/Prolongation';
import { Combo } from '../../framework/levels/effects/Combo';
import type { Level } from '../../framework/levels/episodes/Level';
import { GameBase, type GameOptions } from '../../framework/levels/game/GameBase';
import type { GameRecord } from '../../framework/levels/game/GameSaver';
import { dailyTaskTypes } from '../../framework/missions/dailyTaskTypes';
import { quarvel } from '../../framework/quarvel';
import { Field, type Place } from './Field';
import type { StonesContent } from './StonesContent';

const readRecord = read.record(
  { columns: read.list(read.list(read.text)), moves: read.whole(0), hasMoved: read.flag },
  'columns',
  'moves',
);

const GOLD_FOR_VICTORY = 5;
const GOLD_PER_MOVE = 5;
const SCORE_PER_MOVE = 100;
/** Stones in a group that is worth praise and gold. */
const LARGE_GROUP = 6;
const GOLD_FOR_LARGE_GROUP = 2;
/** Stones in a group that continues a combo. */
const COMBO_GROUP = 3;
const FEW_MOVES = 5;

/**
 * The rules of the example game: a tap removes a stone with all stones of its colour that touch it, and costs a move.
 * The player wins when the field is empty, gets gold for large groups and for the moves that are left, and loses when
 * stones are left after the last move. During a tournament, each removed group adds an item to it.
 */
export class Stones extends GameBase implements Match3Game, ProlongableGame {
  /** Boosters during a level, by id: each returns the stones that it removes when the player taps one. */
  static readonly BOOSTERS: readonly ((field: Field, place: Place) => Place[])[] = [
    // The hammer, the rocket and the palette.
    (_field, place) => [place],
    (field, { row }) => field.listPlaces().filter((other) => other.row === row),
    (field, place) => field.listPlaces().filter((other) => field.colourAt(other) === field.colourAt(place)),
  ];
  declare readonly levelContent: StonesContent;
  /** Called after each move, for the view to animate the removed and the falling stones. */
  onRemove: (places: readonly Place[]) => void = () => {};
  /** Called when a booster has changed the colour of stones. */
  onPaint: (places: readonly Place[]) => void = () => {};
  onChangeMoves: () => void = () => {};
  /** Called after each move; the tutorial goes on. */
  onMove: () => void = () => {};

  /** Called when stones are left after the last move. The scene offers more moves. */
  onMovesUsedUp: () => void = () => this.lose();

  /** Called when the player has chosen, used or got boosters. */
  onChangeBoosters: () => void = () => {};
  /** Id of the booster that the next tap uses. Such a tap costs no move. */
  chosenBooster?: number;
  override readonly combo = new Combo();
  readonly field: Field;
  override moves: number;
  private hasMoved: boolean;
  override readonly rewardGoldView = true;

  constructor(level: Level, options?: GameOptions) {
    super(level, options);
    const record = readRecord(this.loadSave());
    this.field = record ? new Field(record.columns) : Field.fromRows(this.levelContent.stones);
    this.moves = record?.moves ?? this.levelContent.moves;
    this.hasMoved = record?.hasMoved ?? false;
  }

  override levelWithTutorial(): boolean {
    return this.level.isRegular() && this.level.getHumanReadableNumber() === 1;
  }

  /** Applies the boosters that were chosen before the level. */
  override showUp(done: () => void): void {
    const { boostersBefore } = this.options;
    const start = () => {
      done();
      // A saved game without moves: the page was closed while more moves were offered.
      if (this.moves === 0) this.onMovesUsedUp();
    };
    if (boostersBefore) boostersBefore.giveBonus(start);
    else start();
  }

  tap(place: Place): void {
    if (this.outcome !== undefined || this.moves === 0) return;
    const group = this.field.findGroup(place);
    if (!group.length) return;
    if (this.chosenBooster !== undefined) {
      this.useBooster(this.chosenBooster, place);
      return;
    }
    this.churnActivated();
    this.moves--;
    if (group.length >= COMBO_GROUP) this.combo.raise();
    else this.combo.reset();
    this.comment(group.length);
    if (group.length >= LARGE_GROUP) this.addGoldReward(GOLD_FOR_LARGE_GROUP);
    if (this.gameMission) this.addClover(this.gameMission.type, 1);
    this.remove(group);
    if (this.moves === 0 && this.outcome === undefined) this.onMovesUsedUp();
  }

  private remove(stones: readonly Place[]): void {
    this.field.remove(stones);
    this.hasMoved = true;
    this.storeSave();
    this.onRemove(stones);
    this.onChangeMoves();
    this.onMove();
    if (!this.field.isEmpty) return;
    this.addGoldReward(GOLD_FOR_VICTORY + GOLD_PER_MOVE * this.moves);
    this.recordResult();
    this.win();
  }

  /** Gives a star, and another one for each move left, up to three. Only regular levels store them: a cup doesn't. */
  private recordResult(): void {
    const { level, moves } = this;
    const stars = Math.min(3, moves + 1);
    this.stars = stars;
    quarvel.dailyTasks.addProgress(dailyTaskTypes.COLLECT_STARS, stars);
    if (!level.isRegular()) return;
    quarvel.userresult.updateLevel(level.episodeNo, level.levelNo, { score: SCORE_PER_MOVE * (moves + 1), stars });
  }

  /** Warns when few moves are left, and praises a large group. */
  private comment(groupSize: number): void {
    const { exclamation } = quarvel;
    if (this.moves === FEW_MOVES) exclamation.show(Messages.get('Stones.movesLeft', { moves: FEW_MOVES }), 'warning');
    else if (groupSize >= LARGE_GROUP) exclamation.show(Random.mathChoose(exclamation.getCongratulations())!);
  }

  // ——— More moves ———

  addMoves(amount: number): void {
    this.moves += amount;
    this.storeSave();
    this.onChangeMoves();
  }

  getCompletion(): number {
    const total = this.levelContent.stones.join('').length;
    return 1 - this.field.listPlaces().length / total;
  }

  // ——— Boosters during the level ———

  /** Chooses a booster for the next tap, or none. */
  chooseBooster(id?: number): void {
    this.chosenBooster = id;
    this.onChangeBoosters();
  }

  private useBooster(id: number, place: Place): void {
    quarvel.boostersCounter.use(id);
    this.chooseBooster();
    this.remove(Stones.BOOSTERS[id]!(this.field, place));
  }

  /** The gun's effect: removes the bottom row. */
  shoot(): void {
    this.remove(this.field.listPlaces().filter(({ row }) => row === 0));
  }

  // ——— Boosters before the level ———

  /** Paints single stones in a neighbour's colour, which makes them part of a group. */
  placeCombos(delays: readonly number[]): number {
    const isSingle = (place: Place) => this.field.findGroup(place).length === 1;
    return this.blend(isSingle, delays.length);
  }

  /** Paints any groups in a neighbour's colour, which joins them. */
  placeMulticolors(amount: number): number {
    return this.blend(() => true, amount);
  }

  addStartMoves(amount: number): void {
    this.addMoves(amount);
  }

  private blend(isSuitable: (place: Place) => boolean, amount: number): number {
    const { field } = this;
    const blended: Place[] = [];
    for (const place of Random.shuffle(field.listPlaces()))
      if (blended.length < amount && isSuitable(place) && field.blend(place)) blended.push(place);
    this.storeSave();
    this.onPaint(blended);
    return blended.length;
  }

  // ——— The record ———

  override getInfo(): GameRecord {
    const { moves, hasMoved } = this;
    return { columns: this.field.columns, moves, hasMoved };
  }

  /** A new game needs no record, because its field comes from the level's content. */
  override getInitialInfo(): GameRecord {
    return {};
  }

  protected override isUntouched(): boolean {
    return !this.hasMoved;
  }
}
