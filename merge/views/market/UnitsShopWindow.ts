import { delay, fadeIn, fadeOut, forMode, sequence } from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';
import { TileModel } from '../../../framework/store/tiles/TileModel';
import type { ProductTile } from '../../../framework/store/views/ProductTile';
import { type Room, ShopWindow } from '../../../framework/store/views/ShopWindow';
import { getSceneSize } from '../../../framework/ui/scene/getSceneSize';
import type { UnitsShop } from '../../economy/market/UnitsShop';
import type { UnitsShopTileModel } from '../../economy/market/UnitsShopTileModel';
import { Game } from '../../model/Game';
import '../shop/stockShops';
import { RestockLine } from './RestockLine';
import { UnitsShopCart } from './UnitsShopCart';
import { UnitsShopTile } from './UnitsShopTile';

export const unitsShopWindowStyle = styleTable('UnitsShopWindow', {
  room: [
    { x: 30, top: 250, bottom: 220 },
    { x: 30, top: 130, bottom: 170 },
    { x: 30, top: 130, bottom: 150 },
  ] as Room,
  /** The middle of the line, above the screen's lower edge. */
  line: { y: [170, 110, 80] as [number, number, number], sideRoom: 40 },
});

/** A stall of the market: what lies on its shelf, and the cart that brings it onto the island. */
export class UnitsShopWindow extends ShopWindow {
  protected override readonly room = unitsShopWindowStyle.room;
  private readonly shop: UnitsShop;
  private cart?: UnitsShopCart;
  private line?: RestockLine;

  constructor(tab: number) {
    super({ tab, showAll: true });
    this.shop = Game.currentGame!.unitsShop[tab]!;
    this.shop.init();
    this.onClose = () => this.endLesson();
  }

  protected override listTileModels(): TileModel[] {
    return this.shop.generateProducts().map((product) => TileModel.Create(product));
  }

  protected override createTile(tileModel: TileModel): ProductTile {
    return new UnitsShopTile(tileModel as UnitsShopTileModel, this.buyUnits, this.cart!);
  }

  /** Stalls show one long shelf on every screen. */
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
    if (this.line) this.line.opacity = 0;
    this.line?.runAction(sequence(delay(0.1), fadeIn(0.3)));
  }

  protected override onChangeSceneSize(): void {
    super.onChangeSceneSize();
    this.updateBottomLine();
  }

  /** The goods roll onto the island before the window has gone. */
  override beforeCloseAnimation(next: () => void): void {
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

  private readonly buyUnits = (tileModel: UnitsShopTileModel): void => {
    this.buyProduct(tileModel);
    this.line?.updateButton();
  };

  private updateBottomLine(): void {
    const { y, sideRoom } = unitsShopWindowStyle.line;
    const cart = this.cart!;
    cart.removeFromParent({ cleanup: false });
    this.line?.removeFromParent();
    const line = new RestockLine(this.shop, {
      onRestock: () => this.shop.buyRefresh() && this.restock(),
      onTimeout: () => this.restock(),
    });
    line.placeCart(cart);
    line.setScale(Math.min(1, (getSceneSize().width - sideRoom) / line.width));
    line.setPositionRound(this.width / 2, forMode(y));
    this.addChild(line, 1);
    this.line = line;
  }

  /** The shelf is full again. */
  private restock(): void {
    this.shop.runRefreshTimeout();
    this.fill();
    this.onShow();
    this.updateBottomLine();
  }

  /** Who leaves has seen what the lesson was about. */
  private endLesson(): void {
    const { tutorial } = Game.currentGame!;
    if (tutorial.getCurrentStepType() === 'buyfreeunit') tutorial.finishAll();
  }
}
