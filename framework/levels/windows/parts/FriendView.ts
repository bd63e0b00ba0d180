import { Node, Sprite } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { Button } from '../../../ui/buttons/Button';
import { popIn } from '../../../ui/effects/popIn';
import { applyHover } from '../../../ui/pointer/applyHover';
import { onClick } from '../../../ui/pointer/onClick';
import { throttles } from '../../../ui/pointer/throttles';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { Avatar } from '../../../ui/widgets/Avatar';
import type { LevelResult } from '../../episodes/FriendsResults';

addFonts({
  HIGH_SCORE_FONT: { name: 'nostroke', size: 30, color: COLORS.COLOR_BROWN },
  HIGHSCORE_INVITE_TEXT: { ...FONTS.BUTTON_SMALL_TEXT!, size: 24 },
});

export const friendViewStyle = styleTable('FriendView', {
  width: 110,
  height: 170,
  avatar: { scale: 0.8, y: 110 },
  score: { y: 26 },
  cup: { x: 92, y: 86, scale: 0.75 },
  invite: { avatar: '@levelwindows#frame#avatar_invite_friend', button: { width: 116, height: 54 } },
});

/** The best three get a cup. */
const CUPS = 3;

/** A friend's score on a level, or without a result an invitation. `index` is the place in the row, from 0. */
export class FriendView extends Node {
  constructor(result: LevelResult | undefined, index: number) {
    super();
    const { width, height, avatar: place, cup: cupPlace, score: scorePlace } = friendViewStyle;
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    const avatar = new Avatar(result ?? { avatar: friendViewStyle.invite.avatar });
    avatar.setScale(place.scale);
    avatar.setPosition(width / 2, place.y);
    this.addChild(avatar);
    if (!result) {
      applyHover(avatar);
      onClick(avatar, () => this.inviteFriend(), { clickThrottle: throttles.SOCIAL_CLICK_THROTTLE });
    }
    const score = result ? generateTTFText(result.score, FONTS.HIGH_SCORE_FONT!) : this.createInviteButton();
    score.setPosition(width / 2, scorePlace.y);
    this.addChild(score);
    const cup = result && index < CUPS ? new Sprite(`@main#frame#levelstart_cup_${index + 1}`) : undefined;
    if (cup) {
      cup.setScale(cupPlace.scale);
      cup.setPosition(cupPlace.x, cupPlace.y);
      this.addChild(cup);
    }
    this.showAnimation(index, cup ? [score, cup] : [score]);
  }

  inviteFriend(): void {
    const onSuccess = () => quarvel.eventLogger.logEvent('extra_highscore_invite');
    quarvel.social.inviteFriendsWindow(onSuccess, 'SettingsWindow.InviteFriends', this);
  }

  private createInviteButton(): Node {
    return new Button({
      ...friendViewStyle.invite.button,
      button_images: Button.Images.small_button_blue,
      text: 'messages:LevelStartWindow.Button.Invite',
      font: FONTS.HIGHSCORE_INVITE_TEXT,
      fitTo: true,
      clickThrottle: throttles.SOCIAL_CLICK_THROTTLE,
      onClicked: () => this.inviteFriend(),
    });
  }

  /** The last slot of the row appears first, and its score after it. */
  private showAnimation(index: number, details: readonly Node[]): void {
    const wait = 0.7 - 0.1 * index;
    popIn(this, { delay: wait, duration: 0.2 });
    for (const node of details) popIn(node, { delay: wait + 0.4, duration: 0.2 });
  }
}
