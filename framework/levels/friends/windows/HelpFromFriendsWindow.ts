import { type Node, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { bundles } from '../../../resources/bundles';
import { BonusButton } from '../../../store/views/BonusButton';
import { UseGoldButton } from '../../../store/views/UseGoldButton';
import { pulse } from '../../../ui/effects/pulse';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { throttles } from '../../../ui/pointer/throttles';
import { createPicture, listPictureBundles, type PictureStyle } from '../../../ui/spine/createPicture';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';
import { HELP_OFFERS, type HelpOffer, type HelpType } from '../HelpOffers';

export const helpFromFriendsWindowStyle = styleTable('HelpFromFriendsWindow', {
  text: { width: 560 },
  content: { margin: 30, padding: { x: 30, top: 40 } },
  button: { width: 280, height: 110 },
  /** Animations of the offers. The others show their image. */
  pictures: {} as Partial<Record<HelpType, PictureStyle>>,
  /** A character beside the offers for gold. */
  character: undefined as PictureStyle | undefined,
});

/** Offers help for an invitation, for gold or for an advert. Opened by `HelpOffers`. */
export class HelpFromFriendsWindow extends Window {
  private readonly offer: HelpOffer;

  constructor(
    private readonly type: HelpType,
    private readonly onEarned: (amount: number) => void,
  ) {
    super();
    this.offer = HELP_OFFERS[type];
  }

  protected override listBundles(): string[] {
    const { pictures, character } = helpFromFriendsWindowStyle;
    return ['help_from_friends', 'reward_icons', ...[pictures[this.type], character].flatMap(listPictureBundles)];
  }

  protected override onWindowLoaded(): void {
    const { text: style, content } = helpFromFriendsWindowStyle;
    const key = `messages:helpFromFriends.${this.type}`;
    const text = createParagraph(
      `${key}.text`,
      FONTS.WINDOW_TEXT!,
      { width: style.width },
      { amount: this.offer.amount() },
    );
    const { character } = helpFromFriendsWindowStyle;
    const isForGold = 'price' in this.offer.way;
    const pictures = new Layout([this.createPicture(), isForGold && character ? createPicture(character) : undefined], {
      margin: 20,
    });
    const ownSound = `window_effect_${this.type}`;
    super.onWindowLoaded({
      ...(bundles.help_from_friends?.urls[ownSound] && { sound: `@help_from_friends#url#${ownSound}` }),
      name: `helpfromfriendswindow${this.type}`,
      title: `${key}.title`,
      content: new Layout([pictures, text], { direction: TOP_TO_BOTTOM, ...content }),
      buttons: [this.createButton(`${key}.Button.text`)],
    });
  }

  private createPicture(): Node {
    const animation = createPicture(helpFromFriendsWindowStyle.pictures[this.type] ?? {});
    if (animation) return animation;
    const icon = new Sprite(`@help_from_friends#frame#${this.offer.icon}`);
    icon.runAction(pulse(0.6, 1.06));
    return icon;
  }

  private createButton(text: string): Node {
    const { way, icon, amount } = this.offer;
    const { button } = helpFromFriendsWindowStyle;
    const earn = () => this.earn();
    if ('price' in way) return new UseGoldButton({ price: way.price, onClicked: earn }, button);
    return new BonusButton({
      text,
      reward: amount(),
      rewardIcon: `@help_from_friends#frame#${icon}`,
      clickThrottle: throttles.SOCIAL_CLICK_THROTTLE,
      onClicked: () => {
        if ('request' in way) quarvel.social.inviteRandomFriends(earn, way.request);
        else quarvel.rewardedAdsManager.playRewarded(earn);
      },
    });
  }

  /** An advert or a dialog of the platform can end after the player has closed the window. */
  private earn(): void {
    const { offer } = this;
    const { eventLogger, audio } = quarvel;
    this.onEarned(offer.amount());
    eventLogger.logEvent(`${offer.event}_success`);
    if ('video' in offer.way) eventLogger.logEvent(offer.way.video);
    audio.playSound('@main#url#shop_buy_effect');
    this.closeIfOpen();
  }
}
