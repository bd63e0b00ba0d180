import { backInOut, call, delay, ease, Sprite, scaleTo, sequence } from '../../../engine';
import { Messages } from '../../core/Messages';
import { noop } from '../../core/noop';
import { findSource } from '../../core/platform/sources';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { styleTable } from '../../core/styles/styles';
import { dailyTaskTypes } from '../../missions/dailyTaskTypes';
import { quarvel } from '../../quarvel';
import { Button } from '../../ui/buttons/Button';
import type { ButtonImages } from '../../ui/buttons/ButtonLook';
import { Layout } from '../../ui/layout/Layout';
import { throttles } from '../../ui/pointer/throttles';
import { generateTTFText } from '../../ui/text/generateTTFText';
import { Social } from '../Social';

const frame = (name: string) => `@social_buttons#frame#${name}_png`;

export const fbButtonStyle = styleTable('FbButton', {
  height: 110,
  /** Left and right of the content. */
  padding: 70,
  /** Between icon and caption. */
  margin: 15,
  /** Name of the caption's font. */
  font: 'BUTTON_TEXT',
  /** `offsetY` moves an icon upwards. */
  icon: { scale: 0.9, offsetY: 0 },
  inviteIcon: { scale: 1, offsetY: -3 },
  /** Looks of accounts that aren't the platform's own; `outline` in a row of several buttons. */
  accounts: {
    facebook: { icon: 'fb_icon', outline: 'blue_outline_button' },
    androidsocial: { icon: 'google_icon', outline: 'white_shadow_button' },
    applesocial: { icon: 'apple_icon' },
  } as Record<string, { icon: string; outline?: string }>,
});

/** Width of a button in a row of several, as a multiple of its height. */
const SHAPE_OF_MANY = 1.1;

export interface FbButtonOptions extends ButtonImages {
  /** Show the login even when the player could invite friends. */
  login?: boolean;
  showIcon?: boolean;
  showText?: boolean;
  onSuccess?: () => void;
  onFailure?: () => void;
  /** Code of the platform to log in with. */
  source?: string;
  /** True in a row of several platforms' buttons, which have no captions. */
  multiSocials?: boolean;
  width?: number;
  height?: number;
  iconScale?: number;
  font?: FontStyle;
}

/** Logs the player in; invites friends when they are logged in already. */
export class FbButton extends Button {
  /** True when a click logs in. */
  readonly login: boolean;
  readonly source: string;
  /** True when the platform was still starting when the button was created. */
  readonly connecting: boolean;

  constructor(readonly options: FbButtonOptions = {}) {
    const { social } = quarvel;
    const { source = quarvel.config.source, multiSocials, width, height = fbButtonStyle.height } = options;
    const login = options.login || !(social.isLoggedIn() || social.nativeInviteFriends);
    const connecting = !social.isInitialized();
    const content = createContent({ ...options, source, login });
    const images = multiSocials ? listImagesOfMany(source) : options;
    super({
      button_png: images.button_png,
      button_on_png: images.button_on_png,
      content,
      // Only the button's name; the content is what is drawn.
      text: chooseCaption({ login }),
      fitTo: Boolean(width ?? multiSocials),
      width: multiSocials ? SHAPE_OF_MANY * height : (width ?? content.width),
      height,
      clickThrottle: throttles.SOCIAL_CLICK_THROTTLE,
      onClicked: () => this.onClicked(),
    });
    this.login = login;
    this.source = source;
    this.connecting = connecting;
    if (connecting) Object.assign(this, { onMouseOver: noop, onMouseOut: noop });
  }

  private onClicked(): void {
    const { social, notification, config } = quarvel;
    if (!social.isInitialized()) notification.create('messages:SocialManager.Initialization');
    else if (!this.login) this.invite();
    else if (this.options.multiSocials && config.isNative) this.pressAndSignIn();
    else this.signIn();
  }

  private signIn(): void {
    const { onSuccess = noop, onFailure = noop } = this.options;
    const { source } = this;
    const finish = () => {
      quarvel.eventLogger.logEvent('login', { method: source });
      onSuccess();
    };
    quarvel.social.login(finish, onFailure, { source });
  }

  /** The phone's login page covers the game at once: show the pressed button first. */
  private pressAndSignIn(): void {
    this.stopAllActions();
    this.setScale(0.95);
    const signIn = call(() => this.signIn());
    this.runAction(sequence(delay(0.05), signIn, ease(scaleTo(0.15, 1), backInOut)));
  }

  private invite(): void {
    const { onSuccess = noop, onFailure = noop } = this.options;
    const key = 'SettingsWindow.InviteFriends';
    const invitation = { message: Messages.get(`${key}.message`), title: Messages.get(`${key}.title`), element: this };
    quarvel.social.inviteFriends(invitation, (code) => {
      if (code !== Social.CODE_SUCCEED) {
        onFailure();
        return;
      }
      quarvel.dailyTasks.addProgress(dailyTaskTypes.INVITE_FRIENDS);
      onSuccess();
    });
  }
}

function createContent(options: FbButtonOptions & { source: string; login: boolean }): Layout {
  const { margin, padding, font: fontName } = fbButtonStyle;
  const { showText = true, multiSocials, font = FONTS[fontName]! } = options;
  const caption = showText && !multiSocials && generateTTFText(chooseCaption(options), font);
  const icon = createIcon(options);
  const content = new Layout([icon, caption], { margin, padding: { x: multiSocials ? 0 : padding } });
  if (icon) icon.y += fbButtonStyle[isShareSheet(options) ? 'inviteIcon' : 'icon'].offsetY;
  return content;
}

function chooseCaption({ login }: { login: boolean }): string {
  if (!quarvel.social.isInitialized()) return 'messages:FBLoginOrInvite.Button.Connecting';
  return login ? 'messages:SignIn' : 'messages:FBLoginOrInvite.Button.Invite';
}

/** True for the button that opens the phone's own invitation. */
const isShareSheet = ({ login }: FbButtonOptions) => !login && quarvel.social.nativeInviteFriends;

function createIcon(options: FbButtonOptions & { source: string }): Sprite | undefined {
  const { login, source, showIcon = true, iconScale } = options;
  const name = isShareSheet(options) ? 'native_invite_icon' : findIcon(source);
  if (!name || (!login && !showIcon)) return undefined;
  const icon = new Sprite(frame(name));
  icon.setScale(iconScale ?? fbButtonStyle[isShareSheet(options) ? 'inviteIcon' : 'icon'].scale);
  return icon;
}

const findIcon = (source: string): string | false =>
  findSource(source).icon ?? fbButtonStyle.accounts[source]?.icon ?? 'fb_icon';

function listImagesOfMany(source: string): ButtonImages {
  const look = fbButtonStyle.accounts[source]?.outline ?? 'white_outline_button';
  return { button_png: frame(look), button_on_png: frame(`${look}_on`) };
}
