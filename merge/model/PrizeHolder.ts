import { Random } from '../../framework/core/Random';
import { quarvel } from '../../framework/quarvel';
import { collectStars, findAnyPass } from './battlePass';
import { Buildable } from './components/Buildable';
import { getGame } from './Game';
import { Map2d } from './Map2d';
import type { Merge } from './Merge';
import type { Prizes } from './Prizes';
import type { Unit } from './Unit';
import type { UnitRecord } from './UnitRecord';
import { UnitSlots } from './UnitSlots';
import { getKey, getPositionKey, parseKey } from './unitKeys';

/**
 * What a unit holds ready for the player: prizes, and stars of the battle pass. Lists of prizes aren't stored: they are
 * drawn again after a reload, by the player and the cell, and come out the same.
 */
export abstract class PrizeHolder extends UnitSlots {
  prizes?: Prizes;
  prizesCount?: number;
  /** Experience for the last prize taken. */
  prizesExp?: number;
  points?: number;

  /** Prizes that a new draw would no longer give, as they were stored. */
  private storedPrizes?: string[];
  /** Store the held prizes one by one, since a new draw would give others. */
  private storesPrizes = false;
  /** The cell by which the last draw was seeded. */
  private drawnAt?: string;

  protected get game(): Merge {
    return getGame();
  }

  /** Seeds the shared generator by player and cell, so that a draw comes out the same after a reload. */
  seedRandom(this: Unit, extra = 0): void {
    const cell = this.x === undefined ? this.game.currentLoadingUnitPosition : this;
    const sum = extra + (cell ? 1000 * cell.x + cell.y : 0);
    const { id, formerId = id } = quarvel.user;
    Random.seed(`${formerId}${sum}`);
    this.drawnAt = cell ? getPositionKey(cell) : '';
  }

  // ——— Prizes ———

  /** Holds prizes ready. Of a list drawn anew after a reload, only what wasn't given out yet remains. */
  setPrizes(this: Unit, prizes: Prizes, exp?: number): void {
    if (Array.isArray(prizes)) {
      const left = this.prizesCount && prizes.length > 0 ? prizes.slice(-this.prizesCount) : prizes;
      this.prizes = this.restorePrizes() ?? left;
      this.prizesCount = this.prizes.length;
    } else {
      this.prizes = prizes;
      this.prizesCount = undefined;
    }
    this.prizesExp = exp;
    this.onChangePrizes();
    this.save();
  }

  /** The player takes what the unit holds, as far as there is room. False when it holds nothing. */
  takePrizes(this: Unit): boolean {
    const { prizes, game } = this;
    if (!prizes) return false;
    this.onSqueeze();
    if (Array.isArray(prizes)) this.spawnPrizes(prizes);
    else if ('resource' in prizes) {
      game.addReward(prizes.type, prizes.amount, this, { flyAmount: prizes.flyAmount });
      this.endHarvest();
    } else if (game.startMiniGame(this)) this.endHarvest();
    return true;
  }

  /** Call it before something changes that the held prizes were drawn from: a level, a new discovery. */
  keepPrizes(this: Unit): void {
    if (this.storesPrizes || !Array.isArray(this.prizes) || this.prizes.length === 0) return;
    this.storesPrizes = true;
    this.save();
  }

  /** Pays for the unit standing there finished; what is paid flies after the delay. */
  onCreatePrize(this: Unit, delay = 0): void {
    const { coins, exp } = this.getData().createPrize ?? {};
    if (coins) this.game.addCoins(coins, this, { delay, jumpSide: 'left' });
    if (exp) this.game.gameLevel.addExp(exp, this, { delay: delay + (coins ? 1000 : 0), jumpSide: 'right' });
  }

  /** The unit has come out of a merge, and settles in so many milliseconds. */
  didMerged(this: Unit, delay: number): void {
    if (Buildable.IsBuilt(this)) this.onCreatePrize(delay);
    this.game.counter.setTimeout(() => this.onDidMerged(), delay);
  }

  // ——— Battle-pass stars ———

  setPoints(this: Unit, points: number): void {
    this.points = points;
    this.save();
    if (points > 0) this.onShowPoints();
    else this.onHidePoints();
  }

  /** Collects the stars on the unit; true when there were any. */
  claimPoints(this: Unit): boolean {
    const { points } = this;
    if (!points) return false;
    if (collectStars(points)) {
      this.onClaimPoints(points);
      this.game.counter.trigger(1000);
    } else this.onHidePoints();
    this.points = undefined;
    this.save();
    return true;
  }

  protected loadPrizes({ prizesCount, points, prizes }: UnitRecord): void {
    this.prizesCount = prizesCount;
    this.storedPrizes = prizes;
    if (findAnyPass()?.isRunning()) this.points = points;
  }

  /** Prizes are drawn again after a reload, unless the unit has moved since or the world has changed. */
  protected listStoredPrizes(this: Unit): string[] | undefined {
    if (!Array.isArray(this.prizes)) return this.storedPrizes;
    const isDrawnElsewhere = this.drawnAt !== undefined && this.drawnAt !== getPositionKey(this);
    return this.storesPrizes || isDrawnElsewhere ? this.prizes.map(getKey) : undefined;
  }

  /** Prizes that were stored one by one take the place of the first new draw. */
  private restorePrizes(this: Unit): Unit[] | undefined {
    const units = this.storedPrizes?.flatMap((key) => {
      const kind = parseKey(key);
      return kind ? [this.create(kind)] : [];
    });
    this.storedPrizes = undefined;
    if (units) this.storesPrizes = true;
    return units;
  }

  private spawnPrizes(this: Unit, prizes: Unit[]): void {
    const { game } = this;
    const left = game.spawn(prizes, this, { radius: Map2d.RADIUS_SMALL });
    if (left.length > 0) {
      this.prizes = left;
      this.prizesCount = left.length;
      this.save();
      this.onChangePrizes(true);
      return;
    }
    const exp = this.prizesExp;
    if (exp) game.gameLevel.addExp(exp, this, { delay: 100 * prizes.length + 500 });
    this.endHarvest();
    game.gameEvent('prizeharvested', { affected: this, prizes });
  }

  private endHarvest(this: Unit): void {
    this.prizes = this.prizesCount = this.prizesExp = undefined;
    this.storesPrizes = false;
    this.drawnAt = undefined;
    this.save();
    this.onChangePrizes();
    this.onPrizeHarvested();
  }
}
