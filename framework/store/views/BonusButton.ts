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

addFonts({ BONUS_BUTTON_TEXT: FONTS.BUTTON_TEXT!, BONUS_BUTTON_REWARD_TEXT: { ...FONTS.BUTTON_TEXT!, size: 38 } });

export const bonusButtonStyle = styleTable('BonusButton', {
  width: 300,
  height: 110,
  captionHeight: 50,
  icon: { image: '@reward_icons#frame#reward_gold_png', scale: 0.4, margin: 6, own: { width: 44, height: 44 } },
});

export interface BonusButtonOptions {
  text?: string;
  /** Takes the place of the text. */
  content?: Node;
  /** Amount that the button brings, shown in a second line: gold, or what the icon shows. */
  reward?: number;
  /** Amount that the button costs, in place of the reward. */
  price?: number;
  /** Image beside the amount; false for none. */
  rewardIcon?: string | false;
  clickThrottle?: number;
  onClicked: () => void;
}

/** Button that says what the player earns with it. */
export class BonusButton extends Button {
  private readonly hasAmount: boolean;
  private readonly coin?: Node;

  constructor({ text = '', reward, price, rewardIcon: image, clickThrottle, onClicked, ...own }: BonusButtonOptions) {
    const { width, height, captionHeight, icon } = bonusButtonStyle;
    const amount = reward ? `+${reward}` : price;
    const coin = amount && image !== false ? new Sprite(image ?? icon.image) : undefined;
    if (coin && image) fitToBox(coin, icon.own);
    else coin?.setScale(icon.scale);
    const label = amount ? generateTTFText(amount, FONTS.BONUS_BUTTON_REWARD_TEXT!) : undefined;
    const line = label && new Layout([label, coin], { margin: icon.margin });
    const caption = own.content ?? createCaption(text, 0.8 * width, captionHeight);
    const content = new Layout([caption, line], { direction: TOP_TO_BOTTOM });
    super({ width, height, button_images: Button.Images.button_blue, text, content, clickThrottle, onClicked });
    this.hasAmount = !!amount;
    this.coin = coin;
  }

  /** Lets the coin fly to the counter of gold. The gold itself must already be paid. */
  animateCollectCoin(done: () => void): void {
    if (this.hasAmount) quarvel.audio.playSound('@main#url#shop_buy_effect');
    animateCollect(this.coin, { target: flightTargets.GoldItem }, done);
  }
}

function createCaption(text: string, width: number, height: number): Node {
  const caption = generateTTFText(text, FONTS.BONUS_BUTTON_TEXT!);
  caption.fitTo(width, height);
  return caption;
}
