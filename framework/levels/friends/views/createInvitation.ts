import type { Node } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { quarvel } from '../../../quarvel';
import { Button } from '../../../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { throttles } from '../../../ui/pointer/throttles';
import { createParagraph } from '../../../ui/text/createParagraph';

const WIDTH = 500;

/** Creates what a window shows to players without friends: a text, and a button to invite some. */
export function createInvitation(text: string, onSuccess?: () => void): Node {
  const label = createParagraph(text, FONTS.WINDOW_TEXT!, { width: WIDTH });
  const button = new Button({
    width: 340,
    height: 110,
    button_png: '@buttons#frame#window_button_png',
    button_on_png: '@buttons#frame#window_button_on_png',
    text: 'messages:SettingsWindow.InviteFriends',
    clickThrottle: throttles.SOCIAL_CLICK_THROTTLE,
    onClicked: () => quarvel.social.inviteFriendsWindow(onSuccess),
  });
  return new Layout([label, button], { direction: TOP_TO_BOTTOM, margin: 40 });
}
