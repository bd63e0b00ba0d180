import { bezierTo, isUprightScreen, Node, Sprite } from '../../../engine';
import { Messages } from '../../core/Messages';
import { FONTS } from '../../core/styles/FONTS';
import { CountDown } from '../../core/time/CountDown';
import type { Reward } from '../../data/rewards/Reward';
import { quarvel } from '../../quarvel';
import { findMoneyProduct, type MoneyProduct } from '../../store/MoneyProducts';
import { addLotteryBadge } from '../../store/views/addLotteryBadge';
import { ProductPriceView } from '../../store/views/ProductPriceView';
import { Button } from '../../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../ui/layout/fitToBox';
import { Layout, type LayoutOptions } from '../../ui/layout/Layout';
import { Spine } from '../../ui/spine/Spine';
import { createPlate } from '../../ui/sprites/createPlate';
import { createParagraph } from '../../ui/text/createParagraph';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { placePercentSign } from '../../ui/text/placePercentSign';
import { ScaledProgressBar } from '../../ui/widgets/ScaledProgressBar';
import { Window } from '../../ui/window/Window';
import type { Mission } from '../Mission';
import { BoostersSale } from '../sales/BoostersSale';
import { createSaleBadge } from './createSaleBadge';
import { boostersSaleStyle as style } from './saleStyles';

/** Offers the products of a sale and counts the purchases until its prize. */
export class BoostersSaleWindow extends Window {
  private readonly sale: BoostersSale;
  private progress!: ScaledProgressBar;
  private count?: ReturnType<typeof generateOnlyText>;
  private chest!: Spine;

  constructor(private readonly mission: Mission) {
    super();
    this.sale = mission.logic as BoostersSale;
  }

  protected override listBundles(): string[] {
    return ['reward_icons', 'tile_shop', 'missions', 'boosters_sale'];
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'boosterssalewindow',
      sound: '@missions#url#sale_window_effect',
      title: 'messages:BoostersSaleWindow.title',
      content: () => this.createContent(),
    });
  }

  /** The last purchase is delivered while its reward window covers this window. */
  protected override onShow(): void {
    if (this.sale.isFinished()) this.showPrize();
  }

  private createContent(): Node {
    const products = this.sale.listProducts().flatMap((key) => findMoneyProduct(key) ?? []);
    const column: LayoutOptions = { direction: TOP_TO_BOTTOM, margin: style.margin };
    const headline = new Layout([write('textTop', 'SALE_TEXT'), this.createHeadline()], column);
    addBalloons(headline);
    const rows = new Layout(
      products.map((product) => this.createRow(product)),
      column,
    );
    const progress = this.createProgress();
    const isUpright = isUprightScreen();
    const content = isUpright
      ? new Layout([headline, rows, progress], column)
      : new Layout([rows, new Layout([headline, progress], { ...column, margin: style.wideMargin })], {
          margin: style.wideMargin,
        });
    addBadge(content, this.sale.calcDiscount());
    return content;
  }

  /** Creates the line with the sale's kind of products. Some kinds have no text on the left. */
  private createHeadline(): Node {
    const { type } = this.mission;
    const left = `textLeft.${type}`;
    const row = new Layout(
      [
        Messages.has(`BoostersSaleWindow.${left}`) && write(left, 'SALE_TEXT'),
        write(`textMiddle.${type}`, 'SALE_ACCENT'),
        write(`textRight.${type}`, 'SALE_TEXT'),
      ],
      { margin: style.margin / 2 },
    );
    fitToBox(row, { width: style.headline, height: row.height });
    return row;
  }

  private createRow(product: MoneyProduct): Node {
    const { width, height, padding } = style.row;
    const row = createPlate('@tile_shop#frame#shop_tile_bg_png', { width, height });
    const fan = createFan(product);
    fan.setAnchorPoint(0, 0.5);
    fan.setPosition(padding, height / 2);
    const offer = this.createOffer(product);
    offer.setAnchorPoint(1, 0.5);
    offer.setPosition(width - padding, height / 2);
    row.addChild(fan);
    row.addChild(offer);
    return row;
  }

  private createOffer(product: MoneyProduct): Node {
    const { width, height, margin } = style.button;
    const oldPrice = quarvel.payments.calcLoadedPrice(product.oldPrice ?? product.price);
    const text = generateOnlyText(Messages.get('BoostersSaleWindow.oldPrice') + oldPrice, FONTS.SALE_TEXT!);
    text.fitTo(width);
    const fitTo = { width: width - 40, height };
    const button = new Button({
      width,
      height,
      button_images: Button.Images.button_green,
      content: new ProductPriceView(quarvel.payments.getPrice(product), { font: FONTS.BIG_BUTTON_TEXT!, fitTo }),
      onClicked: () => this.buy(product),
    });
    // The window can outlast the sale.
    const end = new CountDown(this.mission.getTimeLeft(), { onFinish: () => button.disable() });
    button.registerCleanupCallback(() => end.remove());
    addLotteryBadge(button, product.key);
    return new Layout([text, button], { direction: TOP_TO_BOTTOM, margin });
  }

  /** The sale counts the purchase when it is delivered. */
  private buy(product: MoneyProduct): void {
    const { mission, sale } = this;
    if (!mission.isRunning()) return;
    sale.beginPayment();
    quarvel.payments.buy(
      product,
      () => this.showProgress(),
      () => sale.endPayment(),
    );
  }

  private createProgress(): Node {
    const { width, height, margin } = style.progress;
    this.progress = new ScaledProgressBar({
      background: '@menubar#frame#menubar_progress_bg_png',
      progress: '@menubar#frame#menubar_progress_png',
      padding: { x: 4, y: 4 },
    });
    this.progress.setDimension({ width, height });
    this.progress.setAnchorPoint(0.5, 0.5);
    this.progress.setPercentage(this.calcPercentage());
    const { font } = style.progress;
    if (font) {
      this.count = generateOnlyText(this.writeCount(), FONTS[font]!);
      this.progress.put(this.count, {}, 1);
    }
    this.chest = new Spine('@boosters_sale#json#chest_json');
    this.chest.setIdle('green_idle_closed');
    this.chest.setScale(style.chest.scale);
    const rewards = this.mission.entry.prize as Reward;
    quarvel.tooltipManager.create(this.chest, { text: 'messages:TreasureSearch.prizeTooltip', rewards });
    const purchasesCount = BoostersSale.PURCHASES_LIMIT;
    const description = Messages.get('BoostersSaleWindow.descriptionText', { purchasesCount });
    const text = createParagraph(description, FONTS.SALE_TEXT!, { width: style.width });
    const row = new Layout([this.progress, this.chest], { margin });
    return new Layout([write('progressBarText', 'SALE_TEXT'), row, text], {
      direction: TOP_TO_BOTTOM,
      margin: margin / 2,
    });
  }

  private calcPercentage(): number {
    return (100 * Math.min(this.mission.result, BoostersSale.PURCHASES_LIMIT)) / BoostersSale.PURCHASES_LIMIT;
  }

  private writeCount(): string {
    return `${Math.min(this.mission.result, BoostersSale.PURCHASES_LIMIT)}/${BoostersSale.PURCHASES_LIMIT}`;
  }

  private showProgress(): void {
    this.count?.setText(this.writeCount());
    this.progress.animatedChange(this.calcPercentage() - this.progress.getPercentage());
  }

  /** Opens the chest in the middle of the screen. The mission manager pays the prize when the window has closed. */
  private showPrize(): void {
    const { chest } = this;
    this.showProgress();
    chest.replaceParentSamePlace(this, { keepScale: true });
    const start = chest.getPosition();
    const end = { x: this.width / 2, y: this.height / 2 };
    const control2 = { x: (start.x + end.x) / 2, y: 2 * (end.y - start.y) };
    chest.runAction(bezierTo(style.chest.flightTime, { control1: start, control2, end }));
    chest.setAnimation(0, 'green_open');
    chest.setCompleteListenerOnce(() => this.closeIfOpen());
  }
}

/** Adds balloons at both sides of the headline. */
function addBalloons(headline: Node): void {
  const { distance, scale } = style.balloons;
  for (const dx of [-distance, distance]) {
    const bunch = new Spine('@boosters_sale#json#balloons_json');
    bunch.setIdle('animation');
    bunch.setScale(scale);
    headline.put(bunch, { x: dx }, -1);
  }
}

function addBadge(content: Node, discount: number): void {
  const { badge: place } = style;
  const lines = ['messages:BoostersSaleWindow.badge.text', placePercentSign(`${discount}%`)];
  const badge = createSaleBadge('boosters_sale', lines, place.textWidth);
  badge.setPosition(place.x, content.height + place.y);
  content.addChild(badge, 1);
}

/** Packs whose images stand in two rows. */
const largePacks = ['cellPack2', 'linePack3', 'colorPack4'];

/** Right end of what is visible in a product's image, as a fraction of its width. */
const IMAGE_WIDTH = 0.8;

/** Creates several images of a product, each partly covered by the one before, with its amount. */
function createFan({ key, icon, label }: MoneyProduct): Node {
  const { amount, labelSize, secondRow } = style.fan;
  const rows = largePacks.includes(key) ? [secondRow, { x: 0, y: 0 }] : [{ x: 0, y: 0 }];
  const size = style.fan.size - rows[0]!.y;
  let { step } = style.fan;
  const fan = new Node();
  fan.setContentSize(size + (amount - 1) * step, style.fan.size);
  if (label !== undefined) {
    const text = generateOnlyText(`${label}`, FONTS.BIG_BUTTON_TEXT!);
    text.fitTo(fan.width / 2, labelSize);
    text.setAnchorPoint(1, 0);
    text.setPosition(fan.width, size / 8);
    fan.addChild(text, 1);
    // The images leave room for a long amount, which may cover only the empty side of the last one.
    step = Math.min(step, (fan.width - text.width - IMAGE_WIDTH * size) / (amount - 1));
  }
  for (const { x, y } of rows)
    for (let place = amount - 1; place >= 0; place--) {
      const image = new Sprite(`@tile_shop#frame#${icon}`);
      fitToBox(image, { width: size, height: size });
      image.setPosition(size / 2 + place * step + x, size / 2 + y);
      fan.addChild(image);
    }
  return fan;
}

function write(key: string, font: string): Node {
  const text = generateOnlyText(`messages:BoostersSaleWindow.${key}`, FONTS[font]!);
  text.fitTo(style.width);
  return text;
}
