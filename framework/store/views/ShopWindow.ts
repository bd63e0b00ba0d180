import { type ByMode, forMode, isUprightScreen, moveBy, moveTo, Node, Sprite, sequence } from '../../../engine';
import { device } from '../../core/platform/device';
import { FONTS } from '../../core/styles/FONTS';
import { overrideStyles } from '../../core/styles/overrideStyles';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { isLinkLoaded } from '../../resources/virtualLinks';
import { BandButton } from '../../ui/buttons/BandButton';
import { ALIGN_CENTER, ALIGN_START, TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../ui/layout/fitToBox';
import { Layout } from '../../ui/layout/Layout';
import { RepeatablePattern } from '../../ui/layout/RepeatablePattern';
import { getSceneOffsetY } from '../../ui/scene/getSceneOffsetY';
import { getSceneSize } from '../../ui/scene/getSceneSize';
import { ScrollView } from '../../ui/scroll/ScrollView';
import { createPlate } from '../../ui/sprites/createPlate';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { getLocalizedText } from '../../ui/text/getLocalizedText';
import { Window } from '../../ui/window/Window';
import { windowStyle } from '../../ui/window/windowStyle';
import { listTileModels } from '../listTileModels';
import type { TileModel } from '../tiles/TileModel';
import { chooseTiles } from './chooseTiles';
import { createLotteryFooter } from './createLotteryFooter';
import { LivesProductTile } from './LivesProductTile';
import type { ProductTile } from './ProductTile';
import { TileLayout, tileLayoutStyle } from './TileLayout';
import { tilePlans } from './TilePlan';

export const shopWindowStyle = styleTable('ShopWindow', {
  /** Free space around the tiles, for the counters and the close button. */
  room: [
    { side: 30, top: 250, bottom: 20 },
    { side: 30, top: 130, bottom: 90 },
    { side: 30, top: 130, bottom: 90 },
  ] as ByMode<{ side: number; top: number; bottom: number }>,
  /** Margin at both ends of a row that scrolls. */
  edge: 50,
  /** Distance between the tiles and the title's centre. */
  headingMargin: 62,
  /** Image of a strip behind the content, along the upper edge of the screen. */
  pattern: '',
  /** Covers the screen behind the tiles, in bundles that have it. A `cover` keeps its proportions. */
  background: { image: '@tile_shop#frame#shop_bg_png', cover: '', opacity: 180 },
  /** The only tile of a shop may be enlarged so much. */
  maxScale: 1.15,
  /** Part of the screen's width that two tiles may fill on an upright tablet. */
  tabletFraction: 0.7,
  footer: { margin: 12, place: { x: { align: 'center' as const }, y: { align: 'bottom' as const, dy: 12 } } },
  /** Tile scale on phones in landscape mode. */
  mobileScale: 1.3,
  frame: { noWindowScale: true, bgOffset: { x: 0, y: 0 }, windowShowUpAnimation: { name: 'instant', force: true } },
});

/** Upright screens that are wider than this fraction of their height belong to tablets. */
const TABLET_SHAPE = 0.65;

/** A line below the tiles. `close` plays its end. */
export type FooterLine = Node & { close?(): void };

export interface ShopOptions {
  /** One of `TABS`. */
  tab: number;
  /** Shows all tiles in a scroll view instead of a selection that fits the screen. */
  showAll?: boolean;
}

/** Shop: tiles over the darkened scene. A purchase closes it. */
export class ShopWindow extends Window {
  protected tiles: ProductTile[] = [];
  /** Keys of the tiles that are left out when there isn't enough space, the first one first. */
  protected optional: readonly string[] = [];
  /** Replaces the tiles that were left out, and opens the whole shop. */
  protected more?: ProductTile;
  private layout!: TileLayout;
  private readonly scroll = new ScrollView(undefined, { clipping: false, scrollBarEnabled: false });
  private footer?: Layout;
  private footerLines: FooterLine[] = [];
  private heading?: Node;
  private pattern?: Node;
  private background?: Node;
  private isClosedAtOnce = false;

  constructor(protected readonly options: ShopOptions) {
    super();
    quarvel.eventLogger.logEvent(`tile_shop_open${options.tab}`);
  }

  // ——— Overridden by other shops ———

  protected listTileModels(): TileModel[] {
    return listTileModels(this.options.tab);
  }
  protected createTile(tileModel: TileModel): ProductTile {
    return new LivesProductTile(tileModel, this.buyProduct);
  }
  /** Lines at the lower edge of the screen, the upper one first. Tiles that scroll upwards need their space. */
  protected createFooter(): FooterLine[] {
    return createLotteryFooter();
  }
  /** Free space below the tiles. */
  protected getBottomRoom(): number {
    return forMode(shopWindowStyle.room).bottom;
  }
  /** How many tiles a scrolled row shows at once; without it the tiles are as high as the screen allows. */
  protected getTilesInSight(): number | undefined {
    return undefined;
  }
  /** Layouts for the tiles; the first that is large enough is used. */
  protected listPlans(): readonly (readonly string[])[] {
    return tilePlans[this.isUpright() ? 'upright' : 'lying'][this.options.showAll ? 'expanded' : 'compact'];
  }
  protected isUprightTablet(): boolean {
    const { width, height } = getSceneSize();
    return isUprightScreen() && width > TABLET_SHAPE * height;
  }
  /** True for the portrait layout. */
  protected isUpright(): boolean {
    return isUprightScreen();
  }

  protected override listBundles(): string[] {
    return ['tile_shop', 'reward_icons'];
  }

  protected override onWindowLoaded(): void {
    this.fill();
    super.onWindowLoaded({
      name: `shopwindow_tab${this.options.tab}`,
      styles: overrideStyles(windowStyle, shopWindowStyle.frame, { copy: true }),
      content: this.scroll,
      adjustToContent: true,
      noBackground: true,
      notCloseByTouchInShadow: true,
    });
  }

  /** Called by the tiles' buttons. */
  protected readonly buyProduct = (tileModel: TileModel): void => {
    if (!this.closed && this.visible) tileModel.buy(() => this.close({ atOnce: true }));
  };

  /** The footer may show amounts that a purchase has changed. */
  protected override onShow(): void {
    this.writeFooter();
    this.layout.onShow();
  }

  /** Creates the tiles and points at the recommended one. */
  protected fill(): void {
    this.tiles = this.listTileModels().map((tileModel) => this.createTile(tileModel));
    const isLyingPhone = quarvel.config.orientation === 'horizontal' && device.isMobile;
    if (isLyingPhone) for (const tile of this.tiles) tile.setScale(tile.scaleX * shopWindowStyle.mobileScale);
    this.arrange();
    this.findRecommendedTile()?.showAttentionFinger();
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
    const { heading } = this;
    for (const line of this.footerLines) line.close?.();
    heading?.runAction(sequence(moveBy(0.15, 0, -30), moveTo(0.3, heading.x, this.height + heading.height)));
    this.layout.onClose(next);
  }

  protected override onChangeSceneSize(): void {
    super.onChangeSceneSize();
    this.arrange();
  }

  private findRecommendedTile(): ProductTile | undefined {
    return this.tiles.find(({ tileModel }) => tileModel.isAppropriate());
  }

  /** True for the whole shop on upright screens, whose tiles scroll behind everything else. */
  private hasOnlyTiles(): boolean {
    return Boolean(this.options.showAll) && this.isUpright();
  }

  /** Writes the title above the tiles, whose upper edge is at `y`. Some games have none. */
  private writeHeading(y: number): void {
    this.heading?.removeFromParent();
    this.heading = undefined;
    const title = getLocalizedText('messages:ShopWindow.title');
    if (!title || this.hasOnlyTiles()) return;
    this.heading = generateOnlyText(title, FONTS.TILE_SHOP_WINDOW_TITLE_TEXT!);
    this.heading.setPositionRound(getSceneSize().width / 2, y + shopWindowStyle.headingMargin + getSceneOffsetY());
    this.addChild(this.heading, 1);
  }

  private drawPattern(): void {
    const { pattern, background } = shopWindowStyle;
    this.pattern?.removeFromParent();
    this.background?.removeFromParent();
    const { width, height } = getSceneSize();
    if (pattern) {
      this.pattern = new RepeatablePattern(width, pattern);
      this.addChild(this.pattern, -1);
    }
    const screen = { width, height: height + 2 * getSceneOffsetY() };
    if (background.cover) {
      this.background = new Sprite(background.cover);
      this.background.setScale(Math.max(screen.width / this.background.width, screen.height / this.background.height));
    } else if (isLinkLoaded(background.image)) this.background = createPlate(background.image, screen);
    else return;
    this.background.opacity = background.opacity;
    this.background.setPosition(width / 2, height / 2);
    this.addChild(this.background, -2);
  }

  /** Returns the height that the footer takes. */
  private writeFooter(): number {
    const { margin, place } = shopWindowStyle.footer;
    this.footer?.removeFromParent();
    this.footerLines = this.hasOnlyTiles() ? [] : this.createFooter();
    if (!this.footerLines.length) return 0;
    this.footer = new Layout(this.footerLines, { direction: TOP_TO_BOTTOM, margin });
    fitToBox(this.footer, { width: getSceneSize().width - 2 * margin, height: this.footer.height });
    this.addChild(this.footer, 1);
    this.footer.setPositionRound(place);
    return this.footer.height * this.footer.scaleY + margin;
  }

  /** Chooses a layout for the screen's shape, scales the tiles to fit, and scrolls to the recommended one. */
  private arrange(): void {
    this.drawPattern();
    const { showAll } = this.options;
    const { top } = forMode(shopWindowStyle.room);
    const bottom = this.getBottomRoom() + this.writeFooter();
    const scene = getSceneSize();
    const layout = this.createLayout();
    layout.setScale(this.calcScale(layout, top + bottom));
    this.layout = layout;
    this.writeHeading((scene.height + bottom - top + layout.height * layout.scaleY) / 2);
    const field = new Node();
    const edge = showAll && !this.isUpright() ? shopWindowStyle.edge : 0;
    // The tiles start below the counters on the screen, but can be scrolled behind them.
    const rooms = this.hasOnlyTiles() ? top + bottom : 0;
    field.setContentSize2(layout.width * layout.scaleX + 2 * edge, layout.height * layout.scaleY + rooms);
    layout.setPositionRound(field.width / 2, (field.height + bottom - top) / 2);
    field.addChild(layout);
    this.scroll.setContentSize(scene.width, scene.height);
    this.scroll.setInnerContent(field);
    const isSnapping = Boolean(this.getTilesInSight());
    this.scroll.snapStep = isSnapping ? this.calcStep() * layout.scaleX : 0;
    const recommended = this.findRecommendedTile();
    if (!recommended) return;
    this.scroll.scrollTo(recommended);
    if (isSnapping) this.scroll.scrollHandler.snapNow();
  }

  private createLayout(): TileLayout {
    const { tiles, optional, more } = this;
    for (const tile of [...tiles, more]) {
      tile?.removeFromParent({ cleanup: false });
      // A row of a `Layout` keeps its nodes' y.
      tile?.setPosition(0, 0);
    }
    // Rows that scroll together begin at the same place.
    const align = this.getTilesInSight() ? ALIGN_START : ALIGN_CENTER;
    return new TileLayout(chooseTiles(tiles, this.listPlans(), { optional, more }), { align });
  }

  /** Returns the scale at which the tiles fit the screen in the directions that don't scroll. */
  private calcScale(layout: TileLayout, roomsHeight: number): number {
    const { room, tabletFraction, maxScale } = shopWindowStyle;
    const { showAll } = this.options;
    const isUpright = this.isUpright();
    const scene = getSceneSize();
    const isTablet = isUpright && this.isUprightTablet();
    const width = isTablet ? tabletFraction * scene.width : scene.width - 2 * forMode(room).side;
    const inSight = this.getTilesInSight();
    return Math.min(
      this.tiles.length === 1 && !showAll ? maxScale : 1,
      !showAll || isUpright ? width / layout.width : Number.POSITIVE_INFINITY,
      !showAll || !isUpright ? (scene.height - roomsHeight) / layout.height : Number.POSITIVE_INFINITY,
      inSight ? scene.width / (inSight * this.calcStep()) : Number.POSITIVE_INFINITY,
    );
  }

  /** Returns the distance between the left ends of neighbouring tiles. */
  private calcStep(): number {
    const [first] = this.tiles;
    return first!.width * first!.scaleX + tileLayoutStyle.margin;
  }
}
