import { Node, Sprite } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { FingerView } from '../../../framework/flow/forces/FingerView';
import { quarvel } from '../../../framework/quarvel';
import { ProductTile } from '../../../framework/store/views/ProductTile';
import { shopFrame } from '../../../framework/store/views/showAvailable';
import { TileButton } from '../../../framework/store/views/TileButton';
import { Button } from '../../../framework/ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { Layout } from '../../../framework/ui/layout/Layout';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { AttentionMark } from '../../../framework/ui/widgets/AttentionMark';
import type { Window } from '../../../framework/ui/window/Window';
import type { UnitsShopTileModel } from '../../economy/market/UnitsShopTileModel';
import { Chest } from '../../model/components/Chest';
import { getGame } from '../../model/Game';
import { UnitOnCell } from '../units/UnitOnCell';
import { flyToCart } from './flyToCart';
import type { UnitsShopCart } from './UnitsShopCart';

addFonts({
  UNITS_SHOP_AMOUNT_TEXT: { size: 60 },
  UNITS_SHOP_NAME_TEXT: { size: 46 },
  UNITS_SHOP_LEFT_TEXT: { size: 38 },
});

/** Each `y` is the distance from the tile's lower edge to the part's centre. */
export const unitsShopTileStyle = styleTable('UnitsShopTile', {
  width: 460,
  height: 750,
  unit: { y: 560, scale: 1.3, width: 380, height: 290 },
  lock: { y: 500 },
  amount: { image: 'tile_best_stripe_png', y: 388, width: 210, height: 84, textWidth: 170 },
  name: { y: 283, width: 350, height: 110 },
  button: { y: 158, width: 370, height: 125 },
  left: { y: 68, width: 350 },
  guide: { x: { align: 'left' as const, dx: 24 }, y: { align: 'top' as const, dy: -24 } },
  attention: { x: 150, y: 45 },
  finger: { delay: 2.5 },
});

/** One product of a stall. */
export class UnitsShopTile extends ProductTile<UnitsShopTileModel> {
  /** Image and amount of the product; replaced by a lock when it is sold out. */
  private readonly goods = new Node();
  private readonly unit: Node;
  /** Parts that are rebuilt after each purchase. */
  private readonly details = new Node();
  private button!: TileButton;

  constructor(
    tileModel: UnitsShopTileModel,
    private readonly onClicked: (tileModel: UnitsShopTileModel) => void,
    private readonly cart: UnitsShopCart,
  ) {
    super(tileModel, unitsShopTileStyle);
    const { unit, name, guide } = unitsShopTileStyle;
    this.unit = this.createPicture();
    this.putAt(this.unit, unit.y, this.goods);
    this.putAt(this.createAmount(), unitsShopTileStyle.amount.y, this.goods);
    this.addChild(this.goods);
    this.putAt(this.createName(), name.y);
    this.addChild(this.details);
    if (tileModel.isChest() && quarvel.windows.isRegistered('ChestPrizeProbWindow')) {
      const button = this.createGuideButton();
      button.setPositionRound(guide);
      this.addChild(button);
    }
    tileModel.onBuy = this.createListener(() => this.onBuyProduct());
    this.updateState();
  }

  isSmall(): boolean {
    return false;
  }

  override showAttentionFinger(): void {
    if (!this.tileModel.isAppropriate() || this.isLessonTarget()) return;
    const finger = new FingerView();
    this.button.put(finger);
    finger.standardLoop({ delay: unitsShopTileStyle.finger.delay });
  }

  private updateState(): void {
    const { details, tileModel, goods } = this;
    const { button, left, lock, attention } = unitsShopTileStyle;
    details.removeAllChildren();
    const text = generateOnlyText('messages:UnitsShop.left', FONTS.UNITS_SHOP_LEFT_TEXT!, {
      left: tileModel.product.left,
    });
    text.fitTo(left.width);
    this.putAt(text, left.y, details);
    this.button = new TileButton(tileModel, {
      width: button.width,
      height: button.height,
      button_images: tileModel.isFree() ? Button.Images.button_green : Button.Images.button_blue,
      onClicked: () => this.onClicked(tileModel),
    });
    this.putAt(this.button, button.y, details);
    if (!tileModel.isAvailable()) {
      goods.removeAllChildren();
      this.putAt(new Sprite(shopFrame('units_shop_lock')), lock.y, goods);
      return;
    }
    if (!tileModel.isFree()) return;
    if (this.isLessonTarget()) Object.assign(this.button, { adviceTarget: 'spawn' });
    const mark = new AttentionMark();
    mark.setPosition(this.button.x + attention.x, this.button.y + attention.y);
    details.addChild(mark);
  }

  /** True when the running tutorial asks for this product. */
  private isLessonTarget(): boolean {
    return this.tileModel.isAppropriate() && getGame().tutorial.isActive();
  }

  private onBuyProduct(): void {
    const { button, cart, tileModel } = this;
    const { unit, amount } = tileModel.product;
    for (let place = 0; place < amount; place++) flyToCart(unit, { from: this.unit, cart, wait: 0.1 * place });
    this.updateState();
    if (!('adviceTarget' in button)) return;
    // The tutorial's next step is to close the window: its hand points at the close button.
    const { closeButton } = quarvel.windows.currentWindow() as Window;
    if (closeButton) Object.assign(closeButton, { adviceTarget: 'spawn' });
  }

  private createPicture(): Node {
    const { scale, ...box } = unitsShopTileStyle.unit;
    const { unit, battlePassPoints: points } = this.tileModel.product;
    const energy = getGame().createUnit(unit).findComponent(Chest)?.isEnergyAvailable();
    const picture = new UnitOnCell(unit, { scale, energy, points });
    fitToBox(picture, box);
    return picture;
  }

  private createAmount(): Node {
    const { image, width, height, textWidth } = unitsShopTileStyle.amount;
    const stripe = createPlate(shopFrame(image), { width, height });
    const text = generateTTFText(`x${this.tileModel.product.amount}`, FONTS.UNITS_SHOP_AMOUNT_TEXT!);
    text.fitTo(textWidth);
    text.setPosition(width / 2, height / 2);
    stripe.addChild(text);
    return stripe;
  }

  private createName(): Node {
    const lines = getGame().unitsLibrary.getUnitNameLines(this.tileModel.product.unit);
    const rows = lines.map((line) => generateOnlyText(line, FONTS.UNITS_SHOP_NAME_TEXT!));
    const text = new Layout(rows, { direction: TOP_TO_BOTTOM });
    fitToBox(text, unitsShopTileStyle.name);
    return text;
  }

  private createGuideButton(): Button {
    return new Button({
      button_png: '@merge#frame#guide_button_png',
      button_on_png: '@merge#frame#guide_button_on_png',
      onClicked: () => quarvel.windows.open('ChestPrizeProbWindow', this.tileModel.product.unit),
    });
  }
}
