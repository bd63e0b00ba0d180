import { noop } from '../../framework/core/noop';
import { missionTypes } from '../../framework/data/missionTypes';
import { GameBase } from '../../framework/levels/game/GameBase';
import { dailyTaskTypes } from '../../framework/missions/dailyTaskTypes';
import { quarvel } from '../../framework/quarvel';
import type { WhenSeen } from './DeferredEffects';
import { Flights } from './Flights';
import type { IslandContent } from './IslandContent';
import type { SpawnSource } from './spawnOptions';

/** Kinds of gains that fly to a counter. */
export type FlightKind = 'exp' | 'coins' | 'rubies' | 'energy' | 'wands' | 'worker';

export interface FlightOptions {
  /** Delay before the flight in milliseconds. */
  delay?: number;
  /** Number of flying images. */
  flyAmount?: number;
  jumpSide?: 'left' | 'right';
  /** Initial scale of the images. */
  beginScale?: number;
  /** True hides the amount above the source. */
  withoutDelta?: boolean;
  /** Set when the caller animates the gain itself: the counter shows it then (see `DeferredEffects`). */
  fly?: WhenSeen;
}

/** A hired worker, for a period or for the subscription. */
export interface WorkerReward {
  subscription?: boolean;
  interval?: string;
}

/**
 * The player's currencies. Call `addCoins`, `addReward` and the others synchronously with the change that they pay for,
 * so that one save holds both. The flight to the counter is only an animation: never pay from a timer, at the end of a
 * flight or when a window closes, because a closed page would lose the payment.
 */
export abstract class Purse extends GameBase {
  onChangeCoinsListener: (coins: number) => void = noop;
  onChangeWandsListener: (wands: number) => void = noop;
  onSubstractEnergy: (amount: number, source?: SpawnSource) => void = noop;
  /** Animates the flight and calls back when it lands. */
  onAddItemsAnimation: (
    kind: FlightKind,
    amount: number | WorkerReward,
    source: SpawnSource,
    options: FlightOptions,
    done: () => void,
  ) => void = (_kind, _amount, _source, _options, done) => done();

  declare readonly levelContent: IslandContent;
  coins = 0;
  wands = 0;
  /** Amounts that the counters don't show yet. */
  readonly flights = new Flights();

  // ——— Coins ———

  setCoins(amount: number): void {
    this.coins = amount;
    this.onChangeCoinsListener(amount);
    this.storeSave();
  }

  canTakeCoins(amount: number): boolean {
    return this.coins >= amount;
  }

  /** Pays with coins. Returns false and opens the coin shop when there are too few. */
  takeCoins(amount: number): boolean {
    if (!this.canTakeCoins(amount)) {
      this.offerCoins();
      return false;
    }
    this.setCoins(this.coins - amount);
    quarvel.missionManager.findByType(missionTypes.TYPE_COINS_FEAST)?.update(amount);
    quarvel.dailyTasks.addProgress(dailyTaskTypes.SPEND_COINS, amount);
    quarvel.audio.playSound('@main#url#shop_buy_effect');
    return true;
  }

  addCoins(amount: number, source?: SpawnSource, options?: FlightOptions): void {
    this.coins += amount;
    this.storeSave();
    this.addItemsAnimation('coins', amount, source, options, () => this.onChangeCoinsListener(this.coins));
  }

  // ——— Soldiers, which lift the fog ———

  setWands(amount: number): void {
    this.wands = amount;
    this.announceWands();
    this.storeSave();
  }

  /** The caller has checked that there are enough. */
  takeWands(amount: number): void {
    this.setWands(this.wands - amount);
  }

  addWands(amount: number, source?: SpawnSource, options?: FlightOptions): void {
    this.wands += amount;
    this.storeSave();
    this.addItemsAnimation('wands', amount, source, options, () => this.announceWands());
  }

  // ——— Rubies, energy, builders ———

  addRubies(amount: number, source?: SpawnSource, options?: FlightOptions): void {
    const { user } = quarvel;
    user.setGold(user.gold + amount, true);
    this.addItemsAnimation('rubies', amount, source, options, () => user.onChangeGold());
  }

  /** Pays with energy. Returns false and opens the energy shop when there is too little. */
  useEnergy(amount: number, source?: SpawnSource): boolean {
    const { lives, eventLogger, metha } = quarvel;
    if (lives.amount < amount) {
      const control = ['MenuBarGoldItem', 'MenuBarGameLevelItem', 'MenuBarLivesItem', 'MenuBarCoinsItem'];
      metha.display({ focus: 'buy_energy', control, action: metha.showWindow('LivesShopWindow') });
      return false;
    }
    eventLogger.logEvent('use_energy', { amount });
    lives.setAmount(lives.amount - amount);
    this.onSubstractEnergy(amount, source);
    return true;
  }

  addEnergy(amount: number, source?: SpawnSource, options?: FlightOptions): void {
    const { lives } = quarvel;
    lives.give(amount, true);
    this.addItemsAnimation('energy', amount, source, options, () => {
      lives.runListeners();
      lives.processRegenerateState();
    });
  }

  abstract addWorker(reward: WorkerReward, source?: SpawnSource, options?: FlightOptions): void;
  abstract addExp(amount: number, source?: SpawnSource, options?: FlightOptions): void;

  /** Pays a reward by its kind. Unknown kinds pay nothing. */
  addReward(kind: string, amount: number | WorkerReward, source?: SpawnSource, options?: FlightOptions): void {
    if (typeof amount === 'object') {
      if (kind === 'worker') this.addWorker(amount, source, options);
      return;
    }
    if (kind === 'exp') this.addExp(amount, source, options);
    if (kind === 'coins') this.addCoins(amount, source, options);
    if (kind === 'rubies' || kind === 'gold') this.addRubies(amount, source, options);
    if (kind === 'energy' || kind === 'lives') this.addEnergy(amount, source, options);
    if (kind === 'wands') this.addWands(amount, source, options);
  }

  /** Animates a gain that is already saved; `done` updates the counter. Without a source there is no animation. */
  addItemsAnimation(
    kind: FlightKind,
    amount: number | WorkerReward,
    source: SpawnSource,
    { delay, fly, ...options }: FlightOptions = {},
    done: () => void,
  ): void {
    const land = this.flights.start(kind, typeof amount === 'number' ? amount : 0);
    const landed = () => {
      land();
      // After the player has left for a mini-game, the counters are gone. The next island reads the amounts again.
      if (!this.stopped) done();
    };
    const start = () => {
      if (fly) fly(landed);
      else if (source) this.onAddItemsAnimation(kind, amount, source, options, landed);
      else landed();
    };
    if (delay) this.counter.setTimeoutUnblocked(start, delay);
    else start();
  }

  /** Updates the fog and the counter. */
  protected abstract announceWands(): void;

  private offerCoins(): void {
    const control = ['MenuBarGoldItem', 'MenuBarCoinsItem'];
    quarvel.metha.openWindow({ focus: 'ShopWindow', control }, 'SoftCurrencyShopWindow');
  }
}
