import { Node, Sprite } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { CountDown } from '../../../framework/core/time/CountDown';
import { Button } from '../../../framework/ui/buttons/Button';
import { Layout } from '../../../framework/ui/layout/Layout';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { createClock } from '../../../framework/ui/widgets/createClock';
import { SpecialOffer } from '../../model/components/SpecialOffer';

export const offerPlateStyle = styleTable('OfferPlate', {
  clock: { width: 135, height: 36, textX: 12, icon: 4 },
  /** Distance from the clock's lower edge to the button's lower edge. */
  button: { width: 150, height: 50, y: -56, padding: { left: 12, right: 12, top: 5, bottom: 5 } },
  advert: { scale: 0.55, margin: 10, y: 4 },
});

/** Shows an offer's remaining time and the button that opens it. */
export class OfferPlate extends Node {
  constructor(private readonly offer: SpecialOffer) {
    super();
    const { clock, button: style } = offerPlateStyle;
    this.setContentSize(clock.width, clock.height);
    this.setAnchorPoint(0.5, 0.5);
    const button = this.createButton();
    button.setPosition(clock.width / 2, style.y + style.height / 2);
    this.addChild(button);
    this.addChild(this.createClock());
  }

  private createClock(): Node {
    const { clock: style } = offerPlateStyle;
    const clock = createClock(new CountDown(this.offer.getTimeLeft()), {
      ...style,
      font: FONTS.COMPONENT_TIMER_TEXT!,
      showHours: false,
      plate: '@mergeui#frame#timer_substrate',
      image: '@mergeui#frame#timer_icon_png',
    });
    clock.setPosition(style.width / 2, style.height / 2);
    return clock;
  }

  private createButton(): Node {
    const { offer } = this;
    const { width, height, padding } = offerPlateStyle.button;
    const isForAdvert = offer.type === SpecialOffer.TYPE_ADS;
    return new Button({
      width,
      height,
      padding,
      button_images: Button.Images.small_button_blue,
      content: isForAdvert
        ? createWatchCaption()
        : generateTTFText('messages:SpecialOfferView.buy', FONTS.BUTTON_SMALL_TEXT!),
      onClicked: () => (isForAdvert ? offer.watch() : offer.handleClick()),
    });
  }
}

function createWatchCaption(): Node {
  const { scale, margin, y } = offerPlateStyle.advert;
  const icon = new Sprite('@shared#frame#adicon_png');
  icon.setScale(scale);
  icon.setPosition(0, y);
  return new Layout([icon, generateTTFText('messages:Watch', FONTS.BUTTON_SMALL_TEXT!)], { margin });
}
