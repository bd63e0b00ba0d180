import type { Node } from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { read } from '../../../framework/core/read';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { calcTimeLeft, readStart } from '../../../framework/core/time/wallClock';
import { quarvel } from '../../../framework/quarvel';
import { findPurchasePass, takesPoints } from '../../model/battlePass';
import { Curtain } from '../../model/Curtain';
import { Families } from '../../model/families/Families';
import { Game } from '../../model/Game';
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

/** A stall as it is stored. */
export interface UnitsShopRecord {
  refreshTime?: number;
  buyed?: Purchase[];
}

/**
 * A stall of the market: what lies on its shelf, what the player has taken, and when it is filled again. Nobody counts
 * the hours of a stall that the player hasn't found.
 */
export class UnitsShop {
  /** There are other products, or the free one has been taken. */
  onSateChanged: () => void = noop;

  /** When the shelf was last filled. */
  private refreshTime = 0;
  private buyed: Purchase[] = [];
  private inited = false;
  private refreshTimeout?: LongTimeout;
  /** Bought units stand on the island at once; these are out of sight until the cart has brought them. */
  private cart: { placed: Unit[]; curtain: Curtain } = { placed: [], curtain: new Curtain() };
  private readonly stored?: UnitsShopRecord;

  constructor(
    readonly tab: number,
    records?: Record<number, unknown>,
  ) {
    this.stored = readRecord(records?.[tab]);
  }

  /** Opens the stall, once in a game. */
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

  /** Whether the player has ever been here. */
  isKnown(): boolean {
    return this.inited || !!this.stored;
  }

  // ——— The shelf ———

  generateProducts(): UnitsShopProduct[] {
    return generateProducts(this.tab, this.buyed);
  }

  /** What the stall still gives away. */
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

  /** The player has paid: the units are his, stand on the island and count, though he doesn't see them yet. */
  buy(product: UnitsShopProduct): void {
    const { unit, amount, price, tab } = product;
    this.buyed.push({ ...unit, amount });
    for (let place = 0; place < amount; place++) this.deliver(product);
    this.game.storeSave();
    if (price !== undefined) return;
    this.game.gameEvent('buyfreeunit', { tab }, this.cart.curtain.whenSeen);
    quarvel.localPushes.sendPush('FREE_CHEST', this.getLeftTime());
    this.onSateChanged();
  }

  getCartAmount(): number {
    return this.cart.placed.length;
  }

  /** The cart has reached the island: the units fly out of it to their cells. */
  processCartUnits(fromNode: Node): void {
    const { cart, game } = this;
    if (cart.placed.length === 0) return;
    this.cart = { placed: [], curtain: new Curtain() };
    game.spawnAction(cart, fromNode, { fromNode: true, startScale: 1 / (game.getScrollZoom() ?? 1) });
  }

  // ——— Deliveries ———

  /** Milliseconds until the shelf is filled again; never more than the full time, whatever happened to the clock. */
  getLeftTime(): number {
    return calcTimeLeft(this.refreshTime, parseInterval(DELIVERIES[this.tab].timeout));
  }

  getRefreshPrice(): number {
    return DELIVERIES[this.tab].refreshPrice;
  }

  /** Has the shelf filled at once, for rubies. */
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

  /** Waits for the next delivery, or takes it in when it is due. */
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
    const { whenSeen } = this.cart.curtain;
    game.onUnitAvailable(unit, whenSeen);
    game.gameEvent('spawn', { unit }, whenSeen);
    this.cart.placed.push(unit);
  }

  private get game(): Merge {
    return Game.currentGame as Merge;
  }
}
