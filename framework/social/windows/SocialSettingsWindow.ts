import type { Node } from '../../../engine';
import { findSource } from '../../core/platform/sources';
import { quarvel } from '../../quarvel';
import { addCaption } from '../../windows/addCaption';
import { type Row, SettingsWindow } from '../../windows/SettingsWindow';
import { settingsWindowStyle } from '../../windows/settingsWindowStyle';
import { createSignInButtons } from '../views/createSignInButtons';
import { FbButton } from '../views/FbButton';

/** Settings on platforms with a login: adds buttons for logging in and inviting friends. */
export class SocialSettingsWindow extends SettingsWindow {
  protected override listBundles(): string[] {
    return [...super.listBundles(), 'social_buttons'];
  }

  protected override createSocialRows(): Row[] {
    const { social, flags } = quarvel;
    const canSignIn = !flags.nologin && social.getCodes().length > 0 && !findSource().silentLogin;
    const invites = social.nativeInviteFriends || (social.isLoggedIn() && !flags.noviral);
    return [
      canSignIn && !social.isLoggedIn() && this.createLoginButtons(),
      this.withCaption(invites && this.createInviteButton(), 'messages:FBLoginOrInvite.Button.Invite'),
    ];
  }

  /** Several buttons show only icons, so they get a common caption. */
  private createLoginButtons(): Row {
    const { social } = quarvel;
    const { button, login, severalLogins, noCaption } = settingsWindowStyle;
    const size = { ...button, ...login, ...(social.getCodes().length > 1 && severalLogins) };
    const buttons = createSignInButtons({ ...size, showText: !noCaption, onSuccess: () => this.close() });
    const text = `messages:${social.isInitialized() ? 'SignIn' : 'FBLoginOrInvite.Button.Connecting'}`;
    return social.getCodes().length > 1 ? addCaption(buttons, text) : this.withCaption(buttons, text);
  }

  private createInviteButton(): Node {
    const { button, noCaption } = settingsWindowStyle;
    return new FbButton({ ...button, showText: !noCaption, onSuccess: () => this.close() });
  }
}
