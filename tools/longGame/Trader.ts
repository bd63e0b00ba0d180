import { noop } from '../../framework/core/noop';
import { quarvel } from '../../framework/quarvel';
import { Product } from '../../framework/store/Product';
import { TABS } from '../../framework/store/TABS';
import { TileModel } from '../../framework/store/tiles/TileModel';
import type { UnitsShopProduct } from '../../merge/economy/market/generateProducts';
import { RUBY_PRICE } from '../../merge/economy/market/shelves';
import { UnitsShopComponent } from '../../merge/model/components/UnitsShopComponent';
import { getFamily } from '../../merge/model/families/Families';
import type { Hand } from './Hand';

/** Coins kept for later. */
const RESERVE = 50;
/** Free cells needed to buy units. */
const ROOM = 14;

/** Buys for the simulated player: free products, and what quests and heroes need. */
export class Trader {
  /** True while looking for units that the player has never had. */
  private isCurious = false;

  constructor(private readonly hand: Hand) {}

  /** Opens a market stall that sells something useful. */
  visitStall(): boolean {
    const { hand } = this;
    if (hand.room < ROOM) return false;
    const stalls = hand.game.listUnitsByType(UnitsShopComponent);
    const stall = stalls.find((unit) => this.choose(unit.findComponent(UnitsShopComponent)!.tab));
    if (!stall || hand.isVain(stall)) return false;
    hand.tap(stall);
    return true;
  }

  /** Buys a unit that the player has never had. */
  buyNews(): boolean {
    this.isCurious = true;
    const hasBought = this.visitStall();
    this.isCurious = false;
    return hasBought;
  }

  /** Buys everything useful. Call it while the stall's window is open. */
  shop(tab: number): void {
    for (;;) {
      const product = this.choose(tab);
      if (!product || !TileModel.Create(product).buy(noop)) return;
    }
  }

  /** Takes energy from the crates, or buys the cheap energy for coins when none is left. */
  getEnergy(): boolean {
    const { game } = this.hand;
    const { energyLottery: crates } = game;
    if (crates.isReady()) {
      crates.initializeLots();
      const place = Array.from({ length: 9 }, (_, index) => index).find((index) => !crates.isUsed(index))!;
      game.addReward('energy', crates.useLot(place) ?? 0);
      return true;
    }
    const isRich = game.coins >= 350 + RESERVE && quarvel.lives.amount < 10;
    return isRich && TileModel.Create(Product.Create('buyEnergy350')).buy(noop);
  }

  /** Returns a free product, else one that a quest or a hero needs. */
  private choose(tab: number): UnitsShopProduct | undefined {
    const products = this.listProducts(tab);
    const free = products.find(({ price }) => price === undefined);
    return free ?? products.find((product) => this.canPay(product) && this.wants(product));
  }

  private listProducts(tab: number): UnitsShopProduct[] {
    const shop = this.hand.game.unitsShop[tab]!;
    shop.init();
    return shop.generateProducts().filter(({ left, priceType }) => left > 0 && priceType !== RUBY_PRICE);
  }

  /** Keeps the price of a quest's unit in reserve. A new unit may cost all coins. */
  private canPay(product: UnitsShopProduct): boolean {
    if (this.isCurious) return this.hand.game.coins >= (product.price ?? 0);
    const wanted = this.isForQuest(product) ? undefined : this.listAllProducts().find((one) => this.isForQuest(one));
    return this.hand.game.coins >= (product.price ?? 0) + (wanted?.price ?? 0) + RESERVE;
  }

  private listAllProducts(): UnitsShopProduct[] {
    const stalls = this.hand.game.listUnitsByType(UnitsShopComponent);
    return stalls.flatMap((unit) => this.listProducts(unit.getData().tab!));
  }

  private isForQuest({ unit: { code } }: UnitsShopProduct): boolean {
    return getFamily(code).type === 'chest' && this.hand.game.quests.quests.some(({ unit }) => unit?.code === code);
  }

  private wants(product: UnitsShopProduct): boolean {
    const { code } = product.unit;
    if (this.isForQuest(product)) return true;
    if (this.isCurious && !this.hand.game.unitsLibrary.isOpened(product.unit)) return true;
    if (product.tab === TABS.UNITS_FRUIT) return code === 'sacks' || listMissingFruit(this.hand).includes(code);
    return product.tab === TABS.UNITS_DISCOUNT && code === this.hand.game.unitsLibrary.getNextHero();
  }
}

/** Returns the fruit that orders still lack. */
export function listMissingFruit({ game: { orders, harvested } }: Hand): string[] {
  const recipes = orders.makers.flatMap(({ recipe }) => recipe ?? []);
  return recipes.flatMap((recipe) => Object.keys(harvested.calcMissingIngredients(recipe)));
}
