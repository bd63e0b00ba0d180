import { Random } from '../../framework/core/Random';
import { quarvel } from '../../framework/quarvel';
import { collectStars, findAnyPass } from './battlePass';
import { getGame } from './Game';
import { Map2d } from './Map2d';
import type { Prizes } from './Prizes';
import type { Unit } from './Unit';
import type { UnitRecord } from './UnitRecord';
import { getKey, getPositionKey, parseKey } from './unitKeys';

/**
 * The prizes and battle-pass stars that a unit holds until the player taps it. Lists of prizes aren't saved: after a
 * reload the unit's component draws them again, seeded by player and cell, with the same result. Only where a new draw
 * would differ, the list itself is saved.
 */
export class UnitPrizes {
  prizes?: Prizes;
  /** Length of the list; it restores how many of the redrawn prizes are left. */
  count?: number;
  /** Experience paid with the last prize. */
  exp?: number;
  points?: number;

  /** Keys of a saved list. They replace the first draw after a reload. */
  private storedKeys?: string[];
  /** True when the list itself is saved, because a new draw would differ. */
  private storesKeys = false;
  /** The cell that seeded the last draw. */
  private drawnAt?: string;

  constructor(
    private readonly unit: Unit,
    { prizesCount, points, prizes }: UnitRecord,
  ) {
    this.count = prizesCount;
    this.storedKeys = prizes;
    if (findAnyPass()?.isRunning()) this.points = points;
  }

  save(record: UnitRecord): void {
    record.prizesCount = this.count;
    if (this.points && findAnyPass()) record.points = this.points;
    const keys = this.listKeysToStore();
    if (keys?.length) record.prizes = keys;
  }

  // ——— Prizes ———

  /** Seeds the shared generator by player and cell, so that a draw has the same result after a reload. */
  seedRandom(extra = 0): void {
    const { unit } = this;
    const cell = unit.x === undefined ? getGame().currentLoadingUnitPosition : unit;
    const sum = extra + (cell ? 1000 * cell.x + cell.y : 0);
    const { id, formerId = id } = quarvel.user;
    Random.seed(`${formerId}${sum}`);
    this.drawnAt = cell ? getPositionKey(cell) : '';
  }

  /** Holds prizes ready. Of a list that is drawn again after a reload, only the prizes not given out yet remain. */
  set(prizes: Prizes, exp?: number): void {
    if (Array.isArray(prizes)) {
      const left = this.count && prizes.length > 0 ? prizes.slice(-this.count) : prizes;
      this.prizes = this.restore() ?? left;
      this.count = this.prizes.length;
    } else {
      this.prizes = prizes;
      this.count = undefined;
    }
    this.exp = exp;
    this.unit.onChangePrizes();
    this.unit.save();
  }

  /** Gives out the prizes, as far as there are free cells. Returns false when there are none. */
  take(): boolean {
    const { prizes, unit } = this;
    if (!prizes) return false;
    unit.onSqueeze();
    if (Array.isArray(prizes)) this.spawn(prizes);
    else if ('resource' in prizes) {
      getGame().addReward(prizes.type, prizes.amount, unit, { flyAmount: prizes.flyAmount });
      this.endHarvest();
    } else if (getGame().startMiniGame(unit)) this.endHarvest();
    return true;
  }

  /** Saves the list itself from now on. Call it before a change that would alter a new draw: a level, a discovery. */
  keep(): void {
    if (this.storesKeys || !Array.isArray(this.prizes) || this.prizes.length === 0) return;
    this.storesKeys = true;
    this.unit.save();
  }

  // ——— Battle-pass stars ———

  setPoints(points: number): void {
    this.points = points;
    this.unit.save();
    if (points > 0) this.unit.onShowPoints();
    else this.unit.onHidePoints();
  }

  /** Moves the stars to the battle pass. Returns false when there are none. */
  claimPoints(): boolean {
    const { points, unit } = this;
    if (!points) return false;
    if (collectStars(points)) {
      unit.onClaimPoints(points);
      getGame().counter.trigger(1000);
    } else unit.onHidePoints();
    this.points = undefined;
    unit.save();
    return true;
  }

  // ——— Helpers ———

  private listKeysToStore(): string[] | undefined {
    if (!Array.isArray(this.prizes)) return this.storedKeys;
    const isDrawnElsewhere = this.drawnAt !== undefined && this.drawnAt !== getPositionKey(this.unit);
    return this.storesKeys || isDrawnElsewhere ? this.prizes.map(getKey) : undefined;
  }

  private restore(): Unit[] | undefined {
    const units = this.storedKeys?.flatMap((key) => {
      const kind = parseKey(key);
      return kind ? [this.unit.create(kind)] : [];
    });
    this.storedKeys = undefined;
    if (units) this.storesKeys = true;
    return units;
  }

  private spawn(prizes: Unit[]): void {
    const { unit } = this;
    const game = getGame();
    const left = game.spawn(prizes, unit, { radius: Map2d.RADIUS_SMALL });
    if (left.length > 0) {
      this.prizes = left;
      this.count = left.length;
      unit.save();
      unit.onChangePrizes(true);
      return;
    }
    if (this.exp) game.gameLevel.addExp(this.exp, unit, { delay: 100 * prizes.length + 500 });
    this.endHarvest();
    game.gameEvent('prizeharvested', { affected: unit, prizes });
  }

  private endHarvest(): void {
    this.prizes = this.count = this.exp = undefined;
    this.storesKeys = false;
    this.drawnAt = undefined;
    this.unit.save();
    this.unit.onChangePrizes();
    this.unit.onPrizeHarvested();
  }
}
