import { type Node, Sprite } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { Button } from '../../ui/buttons/Button';
import { animateCollect } from '../../ui/effects/animateCollect';
import { flightTargets } from '../../ui/effects/flightTargets';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../ui/layout/fitToBox';
import { Layout } from '../../ui/layout/Layout';
import { generateTTFText } from '../../ui/text/generateTTFText';

addFonts({ BONUS_BUTTON_TEXT: FONTS.BUTTON_TEXT!, BONUS_BUTTON_REWARD_TEXT: { ...FONTS.BUTTON_TEXT!, size: 32 } });

export const bonusButtonStyle = styleTable('BonusButton', {
  width: 300,
  height: 110,
  captionHeight: 50,
  icon: { image: '@reward_icons#frame#reward_gold_png', scale: 0.4, margin: 6, own: { width: 44, height: 44 } },
});

export interface BonusButtonOptions {
  text: string;
  /** Amount that the button brings, shown in a second line: gold, or what the icon shows. */
  reward?: number;
  icon?: string;
  clickThrottle?: number;
  onClicked: () => void;
}

/** Button that says what the player earns with it. */
export class BonusButton extends Button {
  private readonly coin?: Node;

  constructor({ text, reward = 0, icon: image, clickThrottle, onClicked }: BonusButtonOptions) {
    const { width, height, captionHeight, icon } = bonusButtonStyle;
    const caption = generateTTFText(text, FONTS.BONUS_BUTTON_TEXT!);
    caption.fitTo(width * 0.8, captionHeight);
    const coin = reward ? new Sprite(image ?? icon.image) : undefined;
    if (image) fitToBox(coin!, icon.own);
    else coin?.setScale(icon.scale);
    const amount = coin && generateTTFText(`+${reward}`, FONTS.BONUS_BUTTON_REWARD_TEXT!);
    const line = coin && new Layout([amount, coin], { margin: icon.margin });
    const content = new Layout([caption, line], { direction: TOP_TO_BOTTOM });
    super({ width, height, button_images: Button.Images.button_blue, text, content, clickThrottle, onClicked });
    this.coin = coin;
  }

  /** Lets the coin fly to the counter of gold. The gold itself must already be paid. */
  animateCollectCoin(done: () => void): void {
    if (this.coin) quarvel.audio.playSound('@main#url#shop_buy_effect');
    animateCollect(this.coin, { target: flightTargets.GoldItem }, done);
  }
}
