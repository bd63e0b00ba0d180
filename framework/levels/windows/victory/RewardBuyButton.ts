import { Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { Button } from '../../../ui/buttons/Button';
import { type Direction, HORIZONTAL } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import type { GameBase } from '../../game/GameBase';
import type { RewardKind } from '../../game/levelRewards';
import type { RewardOffer } from './parseOffer';

export const rewardBuyButtonStyle = styleTable('RewardBuyButton', {
  width: 190,
  height: 64,
  margin: 4,
  direction: HORIZONTAL as Direction,
  /** Offset of the icon upwards. */
  iconY: 0,
  iconScale: 0.5,
  video: '@shared#frame#adicon_png',
  coin: '@menubar#frame#coin_png',
});

interface RewardBuyOptions {
  type: RewardKind;
  game: GameBase;
  offer: RewardOffer;
  /** Called with the amount that was added and paid. */
  onGranted: (amount: number) => void;
}

/** Enlarges one reward of a won level, for gold or for a watched advert. */
export class RewardBuyButton extends Button {
  constructor(private readonly buyOptions: RewardBuyOptions) {
    const { width, height } = rewardBuyButtonStyle;
    super({
      width,
      height,
      button_images: Button.Images.small_button_green,
      content: createContent(buyOptions.offer),
      onClicked: () => this.buy(),
    });
  }

  private buy(): void {
    const { offer, game, type } = this.buyOptions;
    const { user, rewardedAdsManager, audio } = quarvel;
    if (offer.price === undefined) {
      rewardedAdsManager.playRewarded(() => this.grant());
      return;
    }
    if (!game.canPayReward(type) || !user.takeGold(offer.price)) return;
    audio.playSound('@main#url#shop_buy_effect');
    this.grant();
  }

  /**
   * Pays at once: the level's own reward was paid with its outcome. An advert can end after the window has closed, and
   * the player has earned the reward all the same.
   */
  private grant(): void {
    const { offer, game, type, onGranted } = this.buyOptions;
    const reward = game.rewards[type] ?? 0;
    const amount = offer.calcAmount(reward);
    game.rewards[type] = reward + amount;
    game.payReward(type, amount);
    quarvel.eventLogger.logEvent(`reward_buy_${type}_${offer.price === undefined ? 'video' : 'buy'}`);
    if (!this.parent) return;
    this.removeFromParent();
    onGranted(amount);
  }
}

function createContent({ label, price }: RewardOffer): Layout {
  const { margin, direction, iconY, iconScale, video, coin } = rewardBuyButtonStyle;
  const font = FONTS.GAME_REWARD_BUTTON_TEXT!;
  const icon = new Sprite(price === undefined ? video : coin);
  icon.setScale(iconScale);
  const cost = price === undefined ? undefined : generateTTFText(price, font);
  const content = new Layout([generateTTFText(label, font), icon, cost], { margin, direction });
  icon.y += iconY;
  return content;
}
