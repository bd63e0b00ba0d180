import { backOut, delay, ease, fadeIn, Node, scaleTo, sequence } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { getSceneSize } from '../../ui/scene/getSceneSize';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { Avatar } from '../../ui/widgets/Avatar';
import { FbButton } from './FbButton';

export const loginOrInviteStyle = styleTable('FBLoginOrInvite', {
  /** Offset from the middle of the screen's lower edge. */
  x: 40,
  y: 4,
  avatars: { scale: 0.7, right: { x: -40, dy: 5, rotation: 13 }, left: { x: -70, dy: 0, rotation: -7 } },
  text: { dx: -40, dy: 26, width: 620 },
});

/**
 * Creates a button at the lower edge of a window: to log in, or to invite friends. It disappears after a success.
 * Returns undefined where the player can do neither.
 */
export function createLoginOrInvite(): Node | undefined {
  const { social, flags, eventLogger } = quarvel;
  const invites = social.isLoggedIn() || social.nativeInviteFriends;
  if (!social.isInitialized() || flags.nologin || (invites && flags.noviral)) return undefined;
  const { x, y, avatars, text } = loginOrInviteStyle;
  const prompt = new Node();
  const onSuccess = prompt.createListener(() => {
    eventLogger.logEvent(quarvel.social.isLoggedIn() ? 'extra_invite' : 'extra_login');
    prompt.removeFromParent();
  });
  const button = new FbButton({ showIcon: false, onSuccess });
  prompt.setContentSize2(button.width, button.height);
  prompt.setAnchorPoint(0.5, 0.5);
  prompt.setPosition(getSceneSize().width / 2 + x, button.height / 2 + y);
  prompt.put(button);
  for (const { x: left, dy, rotation } of [avatars.right, avatars.left]) {
    const avatar = new Avatar({ frame: '@avatar#frame#avatar_frame2' });
    avatar.setScale(avatars.scale);
    avatar.rotation = rotation;
    avatar.setPosition(left, prompt.height / 2 + dy);
    prompt.addChild(avatar);
  }
  const label = generateOnlyText(
    `messages:FBLoginOrInvite.${invites ? 'invite' : 'login'}`,
    FONTS.FBLOGINORINVITE_TEXT!,
  );
  label.fitTo(text.width);
  label.setPosition(prompt.width / 2 + text.dx, prompt.height + text.dy);
  label.opacity = 0;
  label.runAction(sequence(delay(0.5), fadeIn(0.5)));
  prompt.addChild(label);
  prompt.setScale(0);
  prompt.runAction(ease(scaleTo(0.5, 1), backOut));
  return prompt;
}
