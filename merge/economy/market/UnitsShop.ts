import type { Node } from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { read } from '../../../framework/core/read';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { calcTimeLeft, readStart } from '../../../framework/core/time/wallClock';
import { quarvel } from '../../../framework/quarvel';
import { findPurchasePass, takesPoints } from '../../model/battlePass';
import { DeferredEffects } from '../../model/DeferredEffects';
import { Families } from '../../model/families/Families';
import { getGame } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import type { Unit } from '../../model/Unit';
import { equals } from '../../model/unitFilters';
import { generateProducts, type Purchase, type UnitsShopProduct } from './generateProducts';
import { DELIVERIES } from './shelves';

const readPurchase = read.record(
  { code: read.keyOf(Families), stage: read.amount, amount: read.amount },
  ...(['code', 'stage', 'amount'] as const),
);
const readRecord = read.record({ refreshTime: read.time, buyed: read.list(readPurchase) });

/** Stored state of one shelf. */
export interface UnitsShopRecord {
  refreshTime?: number;
  buyed?: Purchase[];
}

/**
 * One tab of the units shop: its products, the purchases since the last delivery, and the time of the next one. The
 * delivery timer starts with `init`, when the player first reaches the shop.
 */
export class UnitsShop {
  /** Called after a delivery and when the free product is taken. */
  onSateChanged: () => void = noop;

  /** Epoch milliseconds of the last delivery. */
  private refreshTime = 0;
  private buyed: Purchase[] = [];
  private inited = false;
  private refreshTimeout?: LongTimeout;
  /** Bought units are on the map at once; their views stay hidden until the cart arrives. */
  private cart: { placed: Unit[]; effects: DeferredEffects } = { placed: [], effects: new DeferredEffects() };
  private readonly stored?: UnitsShopRecord;

  constructor(
    readonly tab: number,
    records?: Record<number, unknown>,
  ) {
    this.stored = readRecord(records?.[tab]);
  }

  /** Reads the stored state and starts the delivery timer. Further calls do nothing. */
  init(): void {
    if (this.inited) return;
    this.inited = true;
    const { refreshTime = 0, buyed = [] } = this.stored ?? {};
    this.refreshTime = readStart(refreshTime);
    this.buyed = [...buyed];
    this.runRefreshTimeout();
  }

  clear(): void {
    cancelTimer(this.refreshTimeout);
  }

  save(): UnitsShopRecord | undefined {
    if (!this.inited) return this.stored;
    const { refreshTime, buyed } = this;
    return { refreshTime, ...(buyed.length > 0 && { buyed: [...buyed] }) };
  }

  /** True when the player has opened this tab at least once, also in an earlier run. */
  isKnown(): boolean {
    return this.inited || !!this.stored;
  }

  // ——— The shelf ———

  generateProducts(): UnitsShopProduct[] {
    return generateProducts(this.tab, this.buyed);
  }

  /** Returns the free product while it hasn't been taken. */
  getFreeProduct(): UnitsShopProduct | undefined {
    this.init();
    return this.generateProducts().find(
      ({ unit, price }) => price === undefined && !this.buyed.some((purchase) => equals(purchase, unit)),
    );
  }

  buyedSomething(): boolean {
    return this.buyed.length > 0;
  }

  // ——— Purchases ———

  /** Puts paid units on the map and saves. They become visible with `processCartUnits`. */
  buy(product: UnitsShopProduct): void {
    const { unit, amount, price, tab } = product;
    this.buyed.push({ ...unit, amount });
    for (let place = 0; place < amount; place++) this.deliver(product);
    this.game.storeSave();
    if (price !== undefined) return;
    this.game.gameEvent('buyfreeunit', { tab }, this.cart.effects.whenSeen);
    quarvel.localPushes.sendPush('FREE_CHEST', this.getLeftTime());
    this.onSateChanged();
  }

  getCartAmount(): number {
    return this.cart.placed.length;
  }

  /** Shows the bought units: they fly from the cart's node to their cells. */
  processCartUnits(fromNode: Node): void {
    const { cart, game } = this;
    if (cart.placed.length === 0) return;
    this.cart = { placed: [], effects: new DeferredEffects() };
    game.spawnAction(cart, fromNode, { fromNode: true, startScale: 1 / (game.getScrollZoom() ?? 1) });
  }

  // ——— Deliveries ———

  /** Returns the milliseconds until the next delivery. A wrong clock can't make it longer than a full interval. */
  getLeftTime(): number {
    return calcTimeLeft(this.refreshTime, parseInterval(DELIVERIES[this.tab]!.timeout));
  }

  getRefreshPrice(): number {
    return DELIVERIES[this.tab]!.refreshPrice;
  }

  /** Pays gold for an immediate delivery. Returns false when nothing was bought yet or the gold doesn't suffice. */
  buyRefresh(): boolean {
    const amount = this.getRefreshPrice();
    if (!this.buyedSomething() || !quarvel.user.takeGold(amount)) return false;
    quarvel.eventLogger.logEvent('refresh_unit_shop_ruby', { amount });
    this.refreshProducts();
    return true;
  }

  refreshProducts(): void {
    this.refreshTime = Date.now();
    this.buyed = [];
    this.runRefreshTimeout();
    this.game.storeSave();
    quarvel.localPushes.cancelPush('FREE_CHEST');
    this.onSateChanged();
  }

  /** Schedules the next delivery, or makes it when it is due. */
  runRefreshTimeout(): void {
    cancelTimer(this.refreshTimeout);
    const left = this.getLeftTime();
    if (left > 0) this.refreshTimeout = new LongTimeout(() => this.refreshProducts(), left);
    else this.refreshProducts();
  }

  private deliver({ unit: kind, amount, battlePassPoints }: UnitsShopProduct): void {
    const { game } = this;
    const unit = game.createUnit(kind);
    if (battlePassPoints && takesPoints(findPurchasePass())) unit.setPoints(Math.ceil(battlePassPoints / amount));
    const center = game.map.getScreenCenterCell() ?? game.map.getMapCenterCell();
    const slot = game.map.findEmptySlot(center.x, center.y, unit);
    if (!slot) {
      game.kickOut(unit, center);
      return;
    }
    game.putOnMap(unit, slot);
    const { whenSeen } = this.cart.effects;
    game.onUnitAvailable(unit, whenSeen);
    game.gameEvent('spawn', { unit }, whenSeen);
    this.cart.placed.push(unit);
  }

  private get game(): Merge {
    return getGame();
  }
}
