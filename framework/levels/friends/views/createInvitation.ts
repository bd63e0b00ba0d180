import type { Node } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { Button } from '../../../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { throttles } from '../../../ui/pointer/throttles';
import { createParagraph } from '../../../ui/text/createParagraph';

export const invitationStyle = styleTable('Invitation', {
  text: { width: 500 },
  margin: 40,
  button: { width: 340, height: 110 },
});

/** Creates what a window shows to players without friends: a text, and a button to invite some. */
export function createInvitation(text: string, onSuccess?: () => void): Node {
  const { text: textStyle, margin, button: size } = invitationStyle;
  const label = createParagraph(text, FONTS.WINDOW_TEXT!, textStyle);
  const button = new Button({
    ...size,
    button_png: '@buttons#frame#window_button_png',
    button_on_png: '@buttons#frame#window_button_on_png',
    text: 'messages:SettingsWindow.InviteFriends',
    clickThrottle: throttles.SOCIAL_CLICK_THROTTLE,
    onClicked: () => quarvel.social.inviteFriendsWindow(onSuccess),
  });
  return new Layout([label, button], { direction: TOP_TO_BOTTOM, margin });
}
