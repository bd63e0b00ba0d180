import { prices } from '../../core/config/prices';
import { EventEmitter } from '../../core/EventEmitter';
import { styleTable } from '../../core/styles/styles';
import { checkAvailable } from '../../data/checkAvailable';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import { BoostersBeforeConfig } from './BoostersBeforeConfig';

export const boosterTimes = styleTable('BoosterTimes', {
  /** Pause after the effect of a booster, in seconds. */
  duration: 0.3,
});

export interface BoosterBeforeEvents {
  /** The state or amount has changed. */
  update: [];
  /** The view must point at the booster, and then call `next`. */
  showForce: [next: () => void];
  /** Word games: the board shows the words that aren't found. */
  giveBonus: [];
}

/** A booster that the player can take into a level. Each subclass has the effect of one type. */
export abstract class BaseBoosterBefore extends EventEmitter<BoosterBeforeEvents> {
  static readonly ACTIVE_STATE = 0;
  /** Chosen for the level. */
  static readonly USE_STATE = 1;
  static readonly BONUS_LANTERN_STATE = 2;
  static readonly DISABLED_STATE = 4;
  static readonly BONUS_EMPTY_STATE = 6;
  /** The next booster that the player will unlock. */
  static readonly UPCOMING_STATE = 7;

  readonly price: number;
  state: number = BaseBoosterBefore.ACTIVE_STATE;
  bonusState: number = BaseBoosterBefore.BONUS_EMPTY_STATE;

  constructor(
    readonly id: number,
    readonly level: Level,
  ) {
    super();
    this.price = prices.boosters[id]![1]!;
    if (!this.isAvailable()) this.state = BaseBoosterBefore.DISABLED_STATE;
  }

  /** Applies the effect to the running game. */
  abstract giveBonus(): void;

  /** Returns the pause before the next booster, in seconds. */
  getBonusDuration(): number {
    return boosterTimes.duration;
  }

  // ——— State ———

  isAvailable(): boolean {
    return checkAvailable(BoostersBeforeConfig[this.id]!.available);
  }

  isDisabled(): boolean {
    return this.state === BaseBoosterBefore.DISABLED_STATE || this.state === BaseBoosterBefore.UPCOMING_STATE;
  }

  isActivated(): boolean {
    return this.state === BaseBoosterBefore.USE_STATE;
  }

  isBonusActivated(): boolean {
    return this.bonusState === BaseBoosterBefore.BONUS_LANTERN_STATE;
  }

  /** Returns an entry for each time the effect applies: once when chosen, and once when the lantern gives it. */
  getActivatedStates(): number[] {
    return [...(this.isActivated() ? [this.state] : []), ...(this.isBonusActivated() ? [this.bonusState] : [])];
  }

  getAmount(): number {
    return quarvel.boostersCounter.getAmount(this.id);
  }

  setState(state: number): void {
    this.state = state;
    this.trigger('update');
  }

  setBonusState(state: number): void {
    this.bonusState = state;
    this.trigger('update');
  }

  // ——— Choosing and buying ———

  onClick(): void {
    if (this.isActivated()) this.unuse();
    else this.use();
    if (quarvel.forces.isRunningForce()) quarvel.forces.closeRunningForce();
  }

  /** Chooses the booster. A player without one buys it, or is offered gold. */
  use(): void {
    if (this.state !== BaseBoosterBefore.ACTIVE_STATE) return;
    if (this.getAmount() > 0 || this.buy()) this.setState(BaseBoosterBefore.USE_STATE);
  }

  unuse(): void {
    this.setState(BaseBoosterBefore.ACTIVE_STATE);
  }

  private buy(): boolean {
    const { user, boostersCounter, eventLogger, audio } = quarvel;
    const { id, price } = this;
    if (!user.takeGold(price)) return false;
    boostersCounter.add(id);
    eventLogger.logEvent('hint_used', { hash: this.level.hash, amount: price });
    eventLogger.logEvent('boosters_bought', { amount: 1 });
    eventLogger.logEvent('boosters_bought_item', { id, amount: 1 });
    audio.playSound('@main#url#shop_buy_effect');
    return true;
  }

  // ——— The level ———

  /** Takes the chosen booster from the player. */
  spend(): void {
    if (this.isActivated()) quarvel.boostersCounter.use(this.id);
  }

  /** Returns the chosen booster to the player. */
  onGiveUp(): void {
    if (!this.isActivated()) return;
    quarvel.boostersCounter.add(this.id);
    this.state = BaseBoosterBefore.ACTIVE_STATE;
  }

  // ——— The first time ———

  isForceAvailable(): boolean {
    return !this.isDisabled() && !quarvel.forces.isShown(BoostersBeforeConfig[this.id]!.force.id);
  }

  /** Points at a booster that the player sees for the first time, and gives one to a player without any. */
  showTutorialStep(next: () => void): void {
    if (!this.isForceAvailable()) {
      next();
      return;
    }
    if (this.getAmount() === 0) quarvel.boostersCounter.add(this.id);
    this.trigger('showForce', next);
  }
}
