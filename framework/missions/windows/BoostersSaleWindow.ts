import { call, delay, Node, Sprite, sequence } from '../../../engine';
import { Messages } from '../../core/Messages';
import { FONTS } from '../../core/styles/FONTS';
import { quarvel } from '../../quarvel';
import { findMoneyProduct, type MoneyProduct } from '../../store/MoneyProducts';
import { ProductPriceView } from '../../store/views/ProductPriceView';
import { Button } from '../../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../ui/layout/fitToBox';
import { Layout } from '../../ui/layout/Layout';
import { createScale9Sprite } from '../../ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { ScaledProgressBar } from '../../ui/widgets/ScaledProgressBar';
import { Window } from '../../ui/window/Window';
import { RewardsListComponent } from '../../windows/RewardsListComponent';
import type { Mission } from '../Mission';
import { BoostersSale } from '../sales/BoostersSale';
import { boostersSaleStyle as style } from './saleStyles';

/** Offers the products of a sale and counts the purchases until its prize. */
export class BoostersSaleWindow extends Window {
  private readonly sale: BoostersSale;
  private progress!: ScaledProgressBar;

  constructor(private readonly mission: Mission) {
    super();
    this.sale = mission.logic as BoostersSale;
  }

  protected override listBundles(): string[] {
    return ['reward_icons', 'tile_shop', 'missions'];
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'boosterssalewindow',
      title: 'messages:BoostersSaleWindow.title',
      content: () => this.createContent(),
    });
    this.sale.onRewardListener = this.createListener(() => this.showPrize());
    quarvel.audio.playSound('@missions#url#sale_window_effect');
  }

  private createContent(): Node {
    const products = this.sale.listProducts().flatMap((key) => findMoneyProduct(key) ?? []);
    const parts = [
      write('textTop', 'SALE_TEXT'),
      this.createHeadline(),
      ...products.map((product) => this.createRow(product)),
      this.createProgress(),
    ];
    return new Layout(parts, { direction: TOP_TO_BOTTOM, margin: style.margin });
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
    fitToBox(row, { width: style.width, height: row.height });
    return row;
  }

  private createRow(product: MoneyProduct): Node {
    const { width, height, padding } = style.row;
    const row = createScale9Sprite('@tile_shop#frame#shop_tile_bg_png');
    row.setContentSize(width, height);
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
    const oldPrice = quarvel.payments.getPrice({ ...product, price: product.oldPrice ?? product.price });
    const text = generateOnlyText(Messages.get('BoostersSaleWindow.oldPrice') + oldPrice, FONTS.SALE_OLD_PRICE!);
    const fitTo = { width: width - 40, height };
    const button = new Button({
      width,
      height,
      button_images: Button.Images.button_green,
      content: new ProductPriceView(quarvel.payments.getPrice(product), { font: FONTS.BIG_BUTTON_TEXT!, fitTo }),
      onClicked: () => this.buy(product),
    });
    return new Layout([text, button], { direction: TOP_TO_BOTTOM, margin });
  }

  /** The sale counts the purchase when it is delivered. */
  private buy(product: MoneyProduct): void {
    if (this.mission.isRunning()) quarvel.payments.buy(product, () => this.showProgress());
  }

  private createProgress(): Node {
    const { width, height, margin } = style.progress;
    this.progress = new ScaledProgressBar({
      background: '@menubar#frame#menubar_progress_bg_png',
      progress: '@menubar#frame#menubar_progress_png',
      padding: { x: 4, y: 4 },
    });
    this.progress.setDimension({ width, height });
    this.progress.setPercentage(this.calcPercentage());
    const prize = new RewardsListComponent(this.mission.entry.prize as object, { maxRows: 1 });
    fitToBox(prize, { width: width / 2, height: style.chest.size });
    const purchasesCount = BoostersSale.PURCHASES_LIMIT;
    const description = Messages.get('BoostersSaleWindow.descriptionText', { purchasesCount });
    const text = generateOnlyText(description, FONTS.SALE_TEXT!);
    text.fitTo(style.width);
    const row = new Layout([this.progress, prize], { margin });
    return new Layout([write('progressBarText', 'SALE_OLD_PRICE'), row, text], {
      direction: TOP_TO_BOTTOM,
      margin: margin / 2,
    });
  }

  private calcPercentage(): number {
    return (100 * Math.min(this.mission.result, BoostersSale.PURCHASES_LIMIT)) / BoostersSale.PURCHASES_LIMIT;
  }

  private showProgress(): void {
    this.progress.animatedChange(this.calcPercentage() - this.progress.getPercentage());
  }

  /** Closes the window after the bar is full. The mission manager then pays the prize. */
  private showPrize(): void {
    this.showProgress();
    this.runAction(
      sequence(
        delay(style.prizeTime),
        call(() => this.close()),
      ),
    );
  }
}

/** Creates several images of a product, each partly covered by the one before, with its amount. */
function createFan({ icon, label }: MoneyProduct): Node {
  const { amount, step, size, labelSize } = style.fan;
  const fan = new Node();
  fan.setContentSize(size + (amount - 1) * step, size);
  for (let place = amount - 1; place >= 0; place--) {
    const image = new Sprite(`@tile_shop#frame#${icon}`);
    fitToBox(image, { width: size, height: size });
    image.setPosition(size / 2 + place * step, size / 2);
    fan.addChild(image);
  }
  if (label !== undefined) {
    const text = generateOnlyText(`${label}`, FONTS.BIG_BUTTON_TEXT!);
    text.fitTo(fan.width / 2, labelSize);
    text.setAnchorPoint(1, 0);
    text.setPosition(fan.width, size / 8);
    fan.addChild(text);
  }
  return fan;
}

function write(key: string, font: string): Node {
  const text = generateOnlyText(`messages:BoostersSaleWindow.${key}`, FONTS[font]!);
  text.fitTo(style.width);
  return text;
}
