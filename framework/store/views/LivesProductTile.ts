/*
 * Builds a shop tile in two parts: icon, stripe, title and badge are made once in the constructor,
 * while description, button and attention mark follow the model's current state. `updateTileState`
 * draws that second part, and also shows on the fixed parts whether the product is available. It
 * runs at the end of construction and again through the model's `onChangeDescription`, which the
 * tile sets to its own listener. The countdown calls the same function when it ends.
 */
import { type NineSlice, Node, Sprite } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { CountDown } from '../../core/time/CountDown';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../ui/layout/fitToBox';
import { Layout } from '../../ui/layout/Layout';
import { Spine } from '../../ui/spine/Spine';
import { createPlate } from '../../ui/sprites/createPlate';
import { createParagraph } from '../../ui/text/createParagraph';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { generateTTFText } from '../../ui/text/generateTTFText';
import { AttentionMark } from '../../ui/widgets/AttentionMark';
import { CountDownView } from '../../ui/widgets/CountDownView';
import { MoneyTileModel } from '../tiles/MoneyTileModel';
import type { TileDescription, TileModel } from '../tiles/TileModel';
import { addSparkles } from './addSparkles';
import { ProductTile } from './ProductTile';
import { shopFrame, showAvailable } from './showAvailable';

addFonts({
  SHOP_LIVES_PRODUCT_TILE_TITLE: { size: 40 },
  SHOP_LIVES_PRODUCT_TILE_DESCRIPTION_TEXT: { size: 26 },
  SHOP_LIVES_PRODUCT_TILE_TIMER_TEXT: { size: 30 },
});

/** `y` is the distance from the tile's lower edge to a part's centre, `x` the distance from the tile's centre line. */
export const livesProductTileStyle = styleTable('LivesProductTile', {
  isSmall: true,
  width: 340,
  height: 400,
  icon: { y: 290, scale: 1 },
  title: { y: 190 },
  /** A title that fits into one line only below `smallestScale` takes two lines on a higher stripe. */
  stripe: {
    image: 'tile_best_stripe_png',
    width: 340,
    height: 60,
    smallestScale: 0.67,
    twoLines: { height: 80, padding: { top: 6, bottom: 6 } },
    paddingX: 40,
    margin: 10,
    iconScale: 1,
  },
  /** For tiles without a description. */
  plain: { height: 400, icon: { y: 260, scale: 1.2 }, title: { y: 140 } },
  description: { y: 130, width: 300, height: 60, margin: 4, timerMargin: 6 },
  button: { image: 'small_shop_button', y: 62, width: 225, height: 75 },
  attention: { x: 115, y: 95 },
  badge: { x: { align: 'right' as const, dx: 20 }, y: { align: 'top' as const, dy: 20 } },
});

/** Tile for energy, lives or coins. Redraws itself when its model changes or its countdown ends. */
export class LivesProductTile extends ProductTile {
  private readonly icon: Sprite;
  private readonly stripe: NineSlice;
  /** Rebuilt by `updateTileState`. */
  private readonly details = new Node();

  constructor(
    tileModel: TileModel,
    private readonly onClicked: (tileModel: TileModel) => void,
  ) {
    const { width, stripe, badge } = livesProductTileStyle;
    // The arrangement is chosen once. Without a description the icon grows to 1.2 and the title
    // moves down from 190 to 140, into the free space; `updateTileState` doesn't choose again.
    const hasDescription = tileModel.getProductDescription() !== undefined;
    const { height, icon, title } = hasDescription ? livesProductTileStyle : livesProductTileStyle.plain;
    super(tileModel, { width, height });
    this.icon = new Sprite(shopFrame(tileModel.getIcon()));
    this.icon.setScale(icon.scale);
    this.putAt(this.icon, icon.y);
    const { animation } = tileModel.product;
    // An animation named by the product takes precedence; sparkles are for tiles with a
    // `MoneyTileModel` whose product names none.
    if (animation) this.animateIcon(animation);
    else if (tileModel instanceof MoneyTileModel) addSparkles(this.icon);
    const caption = this.createTitle();
    const stripeHeight = Math.max(stripe.height, caption.height * caption.scaleY);
    // Raises the centre by half the extra height, so the stripe grows upwards only. A caption 80
    // high gives 190 + (80 - 60) / 2 = 200, and the lower edge stays at 160.
    const middle = title.y + (stripeHeight - stripe.height) / 2;
    this.stripe = createPlate(shopFrame(stripe.image), { width: stripe.width, height: stripeHeight });
    this.putAt(this.stripe, middle);
    this.putAt(caption, middle);
    this.addChild(this.details);
    this.addBadge(badge);
    tileModel.onChangeDescription = this.createListener(() => this.updateTileState());
    // Has to come last: it uses the icon, the stripe and the badge made above.
    this.updateTileState();
  }

  isSmall(): boolean {
    return livesProductTileStyle.isSmall;
  }

  updateTileState(): void {
    const { tileModel, onClicked, details } = this;
    const { stripe, description, button, attention } = livesProductTileStyle;
    const isAvailable = tileModel.isAvailable();
    // Without this, each redraw would add another description and another mark on top of the old
    // ones.
    details.removeAllChildren();
    const text = tileModel.getProductDescription();
    if (text) this.putAt(this.createDescription(text), description.y, details);
    this.showButton({ onClicked, small: this.isSmall(), ...button });
    showAvailable(this.icon, tileModel.getIcon(), isAvailable);
    showAvailable(this.stripe, stripe.image, isAvailable);
    this.tileBadge?.setEnabled(isAvailable);
    // A disabled tile gets no mark, even if its model asks for attention.
    if (!isAvailable || !tileModel.isAttention()) return;
    const mark = new AttentionMark();
    mark.setPosition(this.width / 2 + attention.x, attention.y);
    details.addChild(mark);
  }

  private animateIcon(name: string): void {
    const animation = new Spine('@tile_shop#json#shop_lives_animations_json');
    animation.setIdle(name);
    this.icon.put(animation);
  }

  private createTitle(): Node {
    const { height, smallestScale, twoLines, paddingX, margin, iconScale } = livesProductTileStyle.stripe;
    const width = livesProductTileStyle.stripe.width - 2 * paddingX;
    const font = FONTS.SHOP_LIVES_PRODUCT_TILE_TITLE!;
    const title = this.tileModel.getTitle();
    const image = this.tileModel.getRewardsIcon();
    const text = generateTTFText(title, font);
    // The free width is 340 - 2 * 40 = 260. A text 400 wide would still need 268 at the smallest
    // scale, so it becomes a paragraph; one 380 wide needs 254.6 and stays in a row. A title with
    // an icon stays in a row at any length.
    if (!image && text.width * text.scaleX * smallestScale > width)
      return new Layout([createParagraph(title, font, { width, height: twoLines.height })], twoLines);
    const icon = image ? new Sprite(image) : undefined;
    icon?.setScale(iconScale);
    const row = new Layout([icon, text], { margin });
    fitToBox(row, { width, height });
    return row;
  }

  private createDescription({ title, countdown = 0 }: TileDescription): Node {
    const { width, height, margin, timerMargin } = livesProductTileStyle.description;
    // A missing countdown counts as 0 and gives a negative rest, so neither it nor a time already
    // past gets a clock.
    const left = countdown - Date.now();
    const parts = [title ? createLine(title, width) : undefined, left > 0 && this.createClock(left, timerMargin)];
    const content = new Layout(parts, { direction: TOP_TO_BOTTOM, margin });
    fitToBox(content, { width, height });
    return content;
  }

  private createClock(left: number, margin: number): Node {
    // Looks up the listener only when the time is over, so the one set at that moment runs. The
    // redraw then leaves the clock out, unless the model names a later time.
    const countDown = new CountDown(left, { onFinish: () => this.tileModel.onChangeDescription() });
    const font = FONTS.SHOP_LIVES_PRODUCT_TILE_TIMER_TEXT!;
    return new Layout([new Sprite(shopFrame('shop_timer_icon_png')), new CountDownView(countDown, { font })], {
      margin,
    });
  }
}

function createLine(title: string, width: number): Node {
  const text = generateOnlyText(title, FONTS.SHOP_LIVES_PRODUCT_TILE_DESCRIPTION_TEXT!);
  text.setDimensions(width);
  text.setHorizontalAlignment('center');
  return text;
}
