import type { Node } from '../../../engine';
import { calcSource } from '../../core/platform/calcSource';
import { FONTS } from '../../core/styles/FONTS';
import { quarvel } from '../../quarvel';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { generateTTFText } from '../../ui/text/generateTTFText';
import { type Row, SettingsWindow, settingsWindowStyle } from '../../windows/SettingsWindow';
import { createSignInButtons } from '../views/createSignInButtons';
import { FbButton } from '../views/FbButton';

/** On these platforms every player is logged in. */
const sourcesWithoutSignIn = ['mobile_vk', 'web_vk'];

/** Settings on platforms with a login: adds buttons for logging in and inviting friends. */
export class SocialSettingsWindow extends SettingsWindow {
  protected override listBundles(): string[] {
    return [...super.listBundles(), 'social_buttons'];
  }

  protected override createSocialRows(): Row[] {
    const { social, flags } = quarvel;
    const canSignIn = !flags.nologin && social.getCodes().length > 0 && !sourcesWithoutSignIn.includes(calcSource());
    const invites = social.nativeInviteFriends || (social.isLoggedIn() && !flags.noviral);
    return [canSignIn && !social.isLoggedIn() && this.createLoginButtons(), invites && this.createInviteButton()];
  }

  private createLoginButtons(): Node {
    const buttons = createSignInButtons({ ...settingsWindowStyle.button, onSuccess: () => this.close() });
    if (quarvel.social.getCodes().length === 1) return buttons;
    const caption = generateTTFText('messages:SignIn', FONTS.WINDOW_SMALL_TEXT!);
    return new Layout([caption, buttons], { direction: TOP_TO_BOTTOM, margin: settingsWindowStyle.margin });
  }

  private createInviteButton(): Node {
    return new FbButton({ ...settingsWindowStyle.button, onSuccess: () => this.close() });
  }
}
