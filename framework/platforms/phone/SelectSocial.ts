import { isInsideIosApp, nativeBridges } from '../../core/platform/nativeBridges';
import { quarvel } from '../../quarvel';
import { type InviteOptions, type OnResult, type ResultCode, Social } from '../../social/Social';
import { AndroidSocial } from './AndroidSocial';
import { AppleSocial } from './AppleSocial';
import { iOSWebViewFacebook } from './iOSWebViewFacebook';
import { AndroidWebViewFacebook, MobileFacebook } from './MobileFacebook';
import type { PhoneAccount } from './PhoneAccount';
import { ShareSheet } from './ShareSheet';

interface AccountKind {
  code: string;
  create(): PhoneAccount;
  /** True when a new player can choose this account on this phone. */
  isAvailable(): boolean;
  /** True when the player id belongs to this kind of account. */
  owns(id: string): boolean;
}

export const createPhoneFacebook = (): MobileFacebook =>
  isInsideIosApp() ? new iOSWebViewFacebook() : new AndroidWebViewFacebook();

const kinds: AccountKind[] = [
  {
    code: MobileFacebook.CODE,
    create: createPhoneFacebook,
    isAvailable: () => Boolean(nativeBridges.FacebookPlugin ?? nativeBridges.webkit?.messageHandlers?.facebook),
    owns: (id) => !AndroidSocial.isAndroidUserId(id) && !AppleSocial.isAppleUserId(id),
  },
  {
    code: AndroidSocial.CODE,
    create: () => new AndroidSocial(),
    isAvailable: AndroidSocial.isAvailable,
    owns: AndroidSocial.isAndroidUserId,
  },
  {
    code: AppleSocial.CODE,
    create: () => new AppleSocial(),
    isAvailable: AppleSocial.isAvailable,
    owns: AppleSocial.isAppleUserId,
  },
];

/**
 * Lets a new player choose an account. The chosen one replaces this adapter after the login. Later starts offer only
 * that one, because the player's progress belongs to it.
 */
export class SelectSocial extends Social {
  override nativeInviteFriends = true;
  private readonly shareSheet = new ShareSheet();
  private readonly socials = new Map<string, PhoneAccount>();
  /** The account whose request is open: the app's answers go to it. */
  private asking?: PhoneAccount;

  override getCode(): string {
    return this.getCodes().join('-');
  }

  /** Empty when the phone has no supported account. */
  override getCodes(): string[] {
    return [...this.socials.keys()].sort();
  }

  protected override init(done: () => void): void {
    this.initSocials();
    const start = ([social, ...others]: PhoneAccount[]) => {
      this.asking = social;
      if (social) social.initialize(() => start(others));
      else this.choose(done);
    };
    start([...this.socials.values()]);
  }

  onInit(...answer: unknown[]): void {
    this.asking?.onInit(...answer);
  }

  override login(onSuccess: () => void, onFailure?: () => void, { source = '' } = {}): void {
    this.asking = this.socials.get(source);
    if (this.asking) this.asking.login(onSuccess, onFailure);
    else onFailure?.();
  }

  onLogin(code: ResultCode, ...answer: unknown[]): void {
    const { asking } = this;
    this.asking = undefined;
    if (asking && code === Social.CODE_SUCCEED) replaceWith(asking);
    asking?.onLogin(code, ...answer);
  }

  override inviteFriends(options: InviteOptions, callback: OnResult): void {
    this.shareSheet.open(options, callback);
  }

  onInviteFriends(code: ResultCode): void {
    this.shareSheet.finish(code);
  }

  private initSocials(): void {
    const { user } = quarvel;
    for (const { code, create, isAvailable, owns } of kinds)
      if (user.haveTmpId() ? isAvailable() : owns(user.id)) this.socials.set(code, create());
    console.log('SelectSocial.initSocials -', user.id, '-', [...this.socials.keys()].join());
  }

  private choose(done: () => void): void {
    const social = [...this.socials.values()].find((one) => one.isLoggedIn());
    if (social) replaceWith(social);
    done();
  }
}

function replaceWith(social: Social): void {
  quarvel.social = social;
  console.log('Change social to', social.getCode());
}
