import { forMode, type Node } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { CountDown } from '../../../framework/core/time/CountDown';
import { createPrice } from '../../../framework/store/views/UseGoldButton';
import { Button } from '../../../framework/ui/buttons/Button';
import { type Direction, HORIZONTAL, TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { Spine } from '../../../framework/ui/spine/Spine';
import { createScale9Sprite } from '../../../framework/ui/sprites/createScale9Sprite';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { createClock } from '../../../framework/ui/widgets/createClock';
import { Window } from '../../../framework/ui/window/Window';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import type { SpecialOffer } from '../../model/components/SpecialOffer';
import { standInBox } from '../standInBox';
import { UnitOnCell } from '../units/UnitOnCell';

addFonts({
  SPECIAL_OFFER_WINDOW_TIMER_TEXT: { size: 42, color: COLORS.WHITE },
});

export const specialOfferWindowStyle = styleTable('SpecialOfferWindow', {
  /** Beside the offer, or above it on upright screens. */
  directions: [TOP_TO_BOTTOM, HORIZONTAL, HORIZONTAL] as [Direction, Direction, Direction],
  margin: 36,
  seller: {
    width: 480,
    heights: [700, 600, 600] as [number, number, number],
    scales: [1.3, 1.5, 1.5] as [number, number, number],
  },
  info: { height: 340, margin: 60 },
  icon: { scale: 1.65 },
  timer: { width: 300, height: 56, margin: 20, icon: 4, textX: 16 },
  textHeight: 170,
  buttonMargin: 40,
});

/** Sells another copy of a unit that the player has just merged, until the countdown ends. */
export class SpecialOfferWindow extends Window {
  private offerButtons: Button[] = [];

  constructor(private readonly specialOffer: SpecialOffer) {
    super();
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'SpecialOfferWindow',
      sound: '@merge#url#specialoffer_window_effect',
      title: 'messages:SpecialOfferWindow.title',
      content: () => this.createContent(),
      closeButtonDelay: 1,
    });
  }

  private createContent(): Node {
    const { directions, margin, buttonMargin } = specialOfferWindowStyle;
    this.offerButtons = [this.createBuyButton(), this.createPassButton()];
    const row = new Layout(this.offerButtons, { margin: buttonMargin });
    const column = new Layout([this.createInfo(), createText(), row], { direction: TOP_TO_BOTTOM, margin });
    return new Layout([this.createSeller(), column], { direction: forMode(directions), margin });
  }

  private createSeller(): Node {
    const { width, heights, scales } = specialOfferWindowStyle.seller;
    const seller = new Spine('@dialogues#json#seller_json');
    seller.setScale(forMode(scales));
    seller.setIdle(this.specialOffer.prize.getData().buildable ? 'special_offer_building' : 'special_offer');
    return standInBox(seller, { width, height: forMode(heights) });
  }

  /** Creates the panel with the offered unit and the countdown. */
  private createInfo(): Node {
    const { info, icon } = specialOfferWindowStyle;
    const plate = createScale9Sprite('@bonusworkerwindow#frame#info_background');
    plate.setContentSize(forMode(windowSizes.contentWidth), info.height);
    const image = new UnitOnCell(this.specialOffer.prize, { scale: icon.scale, shining: true });
    const row = new Layout([this.createTimer(), image], { margin: info.margin });
    row.setPositionRound(plate.width / 2, info.height / 2);
    plate.addChild(row);
    return plate;
  }

  private createTimer(): Node {
    const { margin, ...style } = specialOfferWindowStyle.timer;
    const countDown = new CountDown(this.specialOffer.getTimeLeft(), { onFinish: () => this.timeIsOver() });
    const clock = createClock(countDown, {
      ...style,
      font: FONTS.SPECIAL_OFFER_WINDOW_TIMER_TEXT!,
      showHours: false,
      plate: '@merge#frame#bar_bg_png',
      image: '@mergeui#frame#timer_icon_large',
    });
    const caption = generateOnlyText('messages:SpecialOfferWindow.timer', FONTS.DARK_TEXT!);
    caption.fitTo(style.width);
    return new Layout([caption, clock], { direction: TOP_TO_BOTTOM, margin });
  }

  private createBuyButton(): Button {
    return new Button({
      ...windowSizes.button,
      button_images: Button.Images.button_blue,
      content: createPrice(this.specialOffer.getRubyPrice()),
      contentOff: generateTTFText('messages:SpecialOfferWindow.timeIsOver', FONTS.BUTTON_TEXT!),
      onClicked: () => {
        if (this.specialOffer.buy()) this.close();
      },
    });
  }

  private createPassButton(): Button {
    return new Button({
      ...windowSizes.button,
      button_images: Button.Images.button_red,
      text: 'messages:SpecialOfferWindow.pass',
      onClicked: () => {
        this.close();
        this.specialOffer.reject();
      },
    });
  }

  /** The second button stays active, or the window would seem to have no way out. */
  private timeIsOver(): void {
    this.offerButtons[0]?.disable();
  }
}

function createText(): Node {
  const box = { width: forMode(windowSizes.contentWidth), height: specialOfferWindowStyle.textHeight };
  return createParagraph('messages:SpecialOfferWindow.text', FONTS.DARK_TEXT!, box);
}
