import { type ByMode, forMode, Node } from '../../../engine';
import { device } from '../../core/platform/device';
import { extendStyles } from '../../core/styles/extendStyles';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { BandButton } from '../../ui/buttons/BandButton';
import { getSceneSize } from '../../ui/scene/getSceneSize';
import { ScrollView } from '../../ui/scroll/ScrollView';
import { Window } from '../../ui/window/Window';
import { windowStyle } from '../../ui/window/windowStyle';
import { listTileModels } from '../listTileModels';
import type { TileModel } from '../tiles/TileModel';
import { chooseTiles } from './chooseTiles';
import { LivesProductTile } from './LivesProductTile';
import type { ProductTile } from './ProductTile';
import { TileLayout } from './TileLayout';
import { tilePlans } from './TilePlan';

export const shopWindowStyle = styleTable('ShopWindow', {
  /** What is kept free around the tiles, for the counters and the way out. */
  room: [
    { side: 30, top: 250, bottom: 20 },
    { side: 30, top: 130, bottom: 90 },
    { side: 30, top: 130, bottom: 90 },
  ] as ByMode<{ side: number; top: number; bottom: number }>,
  /** The ends of a shelf that is scrolled come away from the edges of the screen. */
  edge: 50,
  /** On phones that lie. */
  mobileScale: 1.3,
  frame: { noWindowScale: true, bgOffset: { x: 0, y: 0 }, windowShowUpAnimation: { name: 'instant', force: true } },
});

export interface ShopOptions {
  /** One of `TABS`. */
  tab: number;
  /** Shows all there is, to be scrolled, in place of a choice that fits the screen. */
  showAll?: boolean;
}

/** A shop: tiles over the darkened scene. What is bought closes it. */
export class ShopWindow extends Window {
  protected tiles: ProductTile[] = [];
  private layout!: TileLayout;
  private readonly scroll = new ScrollView(undefined, { clipping: false, scrollBarEnabled: false });
  private isClosedAtOnce = false;

  constructor(protected readonly options: ShopOptions) {
    super();
    quarvel.eventLogger.logEvent(`tile_shop_open${options.tab}`);
  }

  // What a variant may say

  protected listTileModels(): TileModel[] {
    return listTileModels(this.options.tab);
  }
  protected createTile(tileModel: TileModel): ProductTile {
    return new LivesProductTile(tileModel, this.buyProduct);
  }
  /** What is kept free below the tiles. */
  protected getBottomRoom(): number {
    return forMode(shopWindowStyle.room).bottom;
  }
  /** The tiles stand below each other rather than side by side. */
  protected isUpright(): boolean {
    return forMode([true, false, false]);
  }

  protected override listBundles(): string[] {
    return ['tile_shop', 'reward_icons'];
  }

  protected override onWindowLoaded(): void {
    this.fill();
    super.onWindowLoaded({
      name: `shopwindow_tab${this.options.tab}`,
      styles: extendStyles(windowStyle, shopWindowStyle.frame),
      content: this.scroll,
      adjustToContent: true,
      noBackground: true,
      notCloseByTouchInShadow: true,
    });
    quarvel.audio.playSound('@main#url#window_effect');
  }

  /** The player presses the button of a tile. */
  protected readonly buyProduct = (tileModel: TileModel): void => {
    if (!this.closed && this.visible) tileModel.buy(() => this.close({ atOnce: true }));
  };

  protected override onShow(): void {
    this.layout.onShow();
  }

  /** Lays out what the shop sells now, with the tile in sight that the player has come for. */
  protected fill(): void {
    this.tiles = this.listTileModels().map((tileModel) => this.createTile(tileModel));
    const isLyingPhone = quarvel.config.orientation === 'horizontal' && device.isMobile;
    if (isLyingPhone) for (const tile of this.tiles) tile.setScale(tile.scaleX * shopWindowStyle.mobileScale);
    this.arrange();
    const tile = this.tiles.find(({ tileModel }) => tileModel.isAppropriate());
    if (!tile) return;
    this.scroll.scrollTo(tile);
    tile.showAttentionFinger();
  }

  override close({ atOnce = false } = {}): void {
    if (this.closed) return;
    this.isClosedAtOnce = atOnce;
    quarvel.forces.closeRunningForce();
    super.close();
  }

  override beforeCloseAnimation(next: () => void): void {
    if (this.isClosedAtOnce || !this.visible) {
      next();
      return;
    }
    if (this.closeButton instanceof BandButton) this.closeButton.hide();
    this.layout.onClose(next);
  }

  protected override onChangeSceneSize(): void {
    super.onChangeSceneSize();
    this.arrange();
  }

  /** Puts the tiles where the screen has room for them, and makes them as large as it allows. */
  private arrange(): void {
    const { side, top } = forMode(shopWindowStyle.room);
    const bottom = this.getBottomRoom();
    const { showAll } = this.options;
    const isUpright = this.isUpright();
    for (const tile of this.tiles) tile.removeFromParent({ cleanup: false });
    const plans = tilePlans[isUpright ? 'upright' : 'lying'][showAll ? 'expanded' : 'compact'];
    this.layout = new TileLayout(chooseTiles(this.tiles, plans));
    const scene = getSceneSize();
    const fitsWidth = !showAll || isUpright;
    const fitsHeight = !showAll || !isUpright;
    const { layout } = this;
    layout.setScale(
      Math.min(
        1,
        fitsWidth ? (scene.width - 2 * side) / layout.width : 1,
        fitsHeight ? (scene.height - top - bottom) / layout.height : 1,
      ),
    );
    const field = new Node();
    const edge = showAll ? shopWindowStyle.edge : 0;
    field.setContentSize2(layout.width * layout.scaleX + 2 * edge, layout.height * layout.scaleY);
    layout.setPositionRound(field.width / 2, (field.height + bottom - top) / 2);
    field.addChild(layout);
    this.scroll.setContentSize(scene.width, scene.height);
    this.scroll.setInnerContent(field);
  }
}
