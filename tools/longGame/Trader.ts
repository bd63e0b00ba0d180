import { noop } from '../../framework/core/noop';
import { quarvel } from '../../framework/quarvel';
import { Product } from '../../framework/store/Product';
import { TABS } from '../../framework/store/TABS';
import { TileModel } from '../../framework/store/tiles/TileModel';
import type { UnitsShopProduct } from '../../merge/economy/market/generateProducts';
import { RUBY_PRICE } from '../../merge/economy/market/shelves';
import { UnitsShopComponent } from '../../merge/model/components/UnitsShopComponent';
import { Families } from '../../merge/model/families/Families';
import type { Hand } from './Hand';

/** Coins that he keeps for what comes. */
const RESERVE = 50;
/** Free cells without which nobody buys more things. */
const ROOM = 14;

/** How he trades: he takes what is free, and buys what his heroes wait for. */
export class Trader {
  /** He looks for what he has never had. */
  private isCurious = false;

  constructor(private readonly hand: Hand) {}

  /** Goes to a stall that has something for him. */
  visitStall(): boolean {
    const { hand } = this;
    if (hand.room < ROOM) return false;
    const stalls = hand.game.listUnitsByType(UnitsShopComponent);
    const stall = stalls.find((unit) => this.choose(unit.findComponent(UnitsShopComponent)!.tab));
    if (!stall || hand.isVain(stall)) return false;
    hand.tap(stall);
    return true;
  }

  /** Goes to a stall for something new. */
  buyNews(): boolean {
    this.isCurious = true;
    const hasBought = this.visitStall();
    this.isCurious = false;
    return hasBought;
  }

  /** The stall's window is open. */
  shop(tab: number): void {
    for (;;) {
      const product = this.choose(tab);
      if (!product || !TileModel.Create(product).buy(noop)) return;
    }
  }

  /** Energy from the crates, and the cheap one for coins when he has none left. */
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

  /** What is free, what a quest asks for, and what his heroes need. */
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

  /** He saves for what a quest asks for, but something new is worth his last coins. */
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
    return Families[code]!.type === 'chest' && this.hand.game.quests.quests.some(({ unit }) => unit?.code === code);
  }

  private wants(product: UnitsShopProduct): boolean {
    const { code } = product.unit;
    if (this.isForQuest(product)) return true;
    if (this.isCurious && !this.hand.game.unitsLibrary.isOpened(product.unit)) return true;
    if (product.tab === TABS.UNITS_FRUIT) return code === 'sacks' || listMissingFruit(this.hand).includes(code);
    return product.tab === TABS.UNITS_DISCOUNT && code === this.hand.game.unitsLibrary.getNextHero();
  }
}

/** The fruit that the heroes wait for. */
export function listMissingFruit({ game: { orders, harvested } }: Hand): string[] {
  const recipes = orders.makers.flatMap(({ recipe }) => recipe ?? []);
  return recipes.flatMap((recipe) => Object.keys(harvested.calcMissingIngredients(recipe)));
}
