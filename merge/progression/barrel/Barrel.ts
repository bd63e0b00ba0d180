import { EventEmitter } from '../../../framework/core/EventEmitter';
import { quarvel } from '../../../framework/quarvel';
import type { Cell } from '../../model/Cell';
import { hasRoom } from '../../model/components/hasRoom';
import type { Merge } from '../../model/Merge';
import type { Unit } from '../../model/Unit';
import type { UnitKind } from '../../model/UnitRecord';
import { findBarrelCell } from './findBarrelCell';

export interface BarrelItem {
  /** Paid in addition to the advert. */
  price?: { currency: 'coins' | 'gold'; amount: number };
  unit: UnitKind;
  amount: number;
}

/** Delay in milliseconds after which the units jump out: the window has closed, and the camera shows the barrel. */
const SPAWN_DELAY = 1500;

/** A barrel at sea. It gives one of its items for a rewarded advert. */
export class Barrel extends EventEmitter<{ collect: [units: Unit[]] }> {
  /** Water cell on which barrels float, unless the player can't reach it. */
  static readonly CELL: Cell = { x: 38, y: 37 };

  static readonly ITEMS: readonly BarrelItem[] = [
    { unit: { code: 'rubies', stage: 0 }, amount: 1 },
    { price: { currency: 'coins', amount: 50 }, unit: { code: 'woodchest', stage: 1 }, amount: 1 },
    { price: { currency: 'gold', amount: 10 }, unit: { code: 'worker', stage: 2 }, amount: 2 },
  ];

  readonly cell: Cell;
  collected = false;

  constructor(private readonly game: Merge) {
    super();
    this.cell = findBarrelCell(game.map, Barrel.CELL);
  }

  /** Shows the advert. Without free cells it shows a hint instead, and without enough money it opens the shop. */
  showItemAds(item: BarrelItem): void {
    if (this.collected || !hasRoom(this.game, item.amount, true) || !this.canPay(item)) return;
    quarvel.rewardedAdsManager.loadAndPlay(() => this.collect(item));
  }

  /** Takes the price and puts the units on the island, all in one save. They are shown a little later. */
  private collect(item: BarrelItem): void {
    const { game } = this;
    if (this.collected || !this.pay(item)) return;
    this.collected = true;
    quarvel.eventLogger.logEvent(`barrel_reward_${Barrel.ITEMS.indexOf(item)}`);
    const units = Array.from({ length: item.amount }, () => game.createUnit({ ...item.unit }));
    const left = game.spawn(units, this.cell, { skipCheckScreen: true, delay: SPAWN_DELAY });
    for (const unit of left) game.kickOut(unit, this.cell);
    this.trigger('collect', units);
  }

  /** Opens the shop when the player has too little. */
  private canPay({ price }: BarrelItem): boolean {
    if (!price) return true;
    const { user } = quarvel;
    const { currency, amount } = price;
    if (currency === 'gold') return user.canTakeGold(amount) || user.takeGold(amount);
    return this.game.canTakeCoins(amount) || this.game.takeCoins(amount);
  }

  private pay({ price }: BarrelItem): boolean {
    if (!price) return true;
    return price.currency === 'gold' ? quarvel.user.takeGold(price.amount) : this.game.takeCoins(price.amount);
  }
}
