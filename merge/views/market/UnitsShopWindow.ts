import { type ByMode, delay, fadeIn, fadeOut, forMode, isUprightScreen, type Node, sequence } from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';
import { TileModel } from '../../../framework/store/tiles/TileModel';
import type { ProductTile } from '../../../framework/store/views/ProductTile';
import { ShopWindow } from '../../../framework/store/views/ShopWindow';
import { inTwoRows } from '../../../framework/store/views/TilePlan';
import { getSceneSize } from '../../../framework/ui/scene/getSceneSize';
import type { UnitsShop } from '../../economy/market/UnitsShop';
import type { UnitsShopTileModel } from '../../economy/market/UnitsShopTileModel';
import { getGame } from '../../model/Game';
import '../shop/stockShops';
import { RestockLine } from './RestockLine';
import { UnitsShopCart } from './UnitsShopCart';
import { UnitsShopTile } from './UnitsShopTile';

export const unitsShopWindowStyle = styleTable('UnitsShopWindow', {
  /** `y`: centre of the restock bar above the screen's lower edge. `room`: height kept free for it. */
  line: [
    { y: 142, room: 220 },
    { y: 110, room: 170 },
    { y: 80, room: 150 },
  ] as ByMode<{ y: number; room: number }>,
  /** The same for upright tablets, where the bar is higher. */
  tabletRoom: 290,
  sideRoom: 40,
  tilesInSight: [2.3, undefined, undefined] as ByMode<number | undefined>,
});

/** A market stall: its products, the restock bar, and the cart that delivers purchases. */
export class UnitsShopWindow extends ShopWindow {
  private readonly shop: UnitsShop;
  private cart?: UnitsShopCart;
  private line?: RestockLine;

  constructor(tab: number) {
    super({ tab, showAll: true });
    this.shop = getGame().unitsShop[tab]!;
    this.shop.init();
    this.onClose = () => this.endLesson();
  }

  protected override listTileModels(): TileModel[] {
    return this.shop.generateProducts().map((product) => TileModel.Create(product));
  }

  protected override createTile(tileModel: TileModel): ProductTile {
    return new UnitsShopTile(tileModel as UnitsShopTileModel, this.buyUnits, this.cart!);
  }

  /** The restock bar takes the footer's place. */
  protected override createFooter(): Node[] {
    return [];
  }

  protected override getBottomRoom(): number {
    const { line, tabletRoom } = unitsShopWindowStyle;
    return this.isUprightTablet() ? tabletRoom : forMode(line).room;
  }

  /** On upright screens a cut tile shows that the row goes on. */
  protected override getTilesInSight(): number | undefined {
    return forMode(unitsShopWindowStyle.tilesInSight);
  }

  /** Upright screens have space for two rows. */
  protected override listPlans(): readonly (readonly string[])[] {
    return isUprightScreen() ? [inTwoRows(this.tiles.length)] : super.listPlans();
  }

  /** Stalls scroll sideways on every screen. */
  protected override isUpright(): boolean {
    return false;
  }

  protected override onWindowLoaded(): void {
    this.cart = new UnitsShopCart(this.shop);
    super.onWindowLoaded();
    this.updateBottomLine();
  }

  protected override onShow(): void {
    super.onShow();
    this.freeCart();
    if (this.line) this.line.opacity = 0;
    this.line?.runAction(sequence(delay(0.1), fadeIn(0.3)));
  }

  protected override onChangeSceneSize(): void {
    super.onChangeSceneSize();
    // Once the window is closed, its bundles may already be released.
    if (!this.closed) this.updateBottomLine();
  }

  /** Starts the delivery before the window has disappeared. */
  override beforeCloseAnimation(next: () => void): void {
    this.freeCart();
    this.line?.runAction(sequence(delay(0.1), fadeOut(0.3)));
    super.beforeCloseAnimation(() => {
      if (this.shop.getCartAmount() === 0) {
        next();
        return;
      }
      this.cart!.processItems(next);
      this.hideSelf();
    });
  }

  /** Takes a filled cart from the restock bar, so that it doesn't fade with it. */
  private freeCart(): void {
    const { cart, line, shop } = this;
    if (!cart || cart.parent !== line || shop.getCartAmount() === 0) return;
    cart.replaceParentSamePlace(this, { keepScale: true });
    cart.zOrder = 2;
  }

  private readonly buyUnits = (tileModel: UnitsShopTileModel): void => {
    this.buyProduct(tileModel);
    this.line?.updateButton();
  };

  private updateBottomLine(): void {
    const { line: lines, sideRoom } = unitsShopWindowStyle;
    const cart = this.cart!;
    cart.removeFromParent({ cleanup: false });
    this.line?.removeFromParent();
    const line = new RestockLine(this.shop, {
      onRestock: () => this.shop.buyRefresh() && this.restock(),
      onTimeout: () => this.restock(),
    });
    line.placeCart(cart);
    line.setScale(Math.min(1, (getSceneSize().width - sideRoom) / line.width));
    line.setPositionRound(this.width / 2, forMode(lines).y);
    this.addChild(line, 1);
    this.line = line;
  }

  /** Rebuilds the products after a restock. */
  private restock(): void {
    // The cart is already on its way to the island.
    if (this.closed) return;
    this.shop.runRefreshTimeout();
    this.fill();
    this.onShow();
    this.updateBottomLine();
  }

  /** Closing the window completes the stall's tutorial. */
  private endLesson(): void {
    const { tutorial } = getGame();
    if (tutorial.getCurrentStepType() === 'buyfreeunit') tutorial.finishAll();
  }
}
