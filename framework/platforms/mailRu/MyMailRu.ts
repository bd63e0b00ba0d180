import { throwAsync } from '../../core/errors/throwAsync';
import { noop } from '../../core/noop';
import { getRequestParameters } from '../../core/platform/getRequestParameters';
import { Resolution } from '../../core/Resolution';
import { quarvel } from '../../quarvel';
import { cycleShareData } from '../../social/cycleShareData';
import {
  type InviteOptions,
  type OnResult,
  type RequestOptions,
  type ShareData,
  Social,
  type SocialUser,
} from '../../social/Social';
import { throttles } from '../../ui/pointer/throttles';
import { type AboutUserCallback, answerAboutUser } from '../answerAboutUser';
import { getPictureAddress } from '../getPictureAddress';
import { Portal } from '../Portal';
import { getMailRuSdk, type MailRuEvent, type MailRuUser } from './MailRuSdk';

/** Height of the browser's and the portal's bars, in pixels. */
const PORTAL_BARS = 250;
/** Mail.ru's dialogs open slowly: ignore further clicks for this time, in milliseconds. */
const CLICK_THROTTLE = 3000;
const POSTED = 'publishSuccess';

/** The games portal of Mail.ru. The page's URL contains the player's id and the portal's signature. */
export class MyMailRu extends Portal {
  protected override readonly isNamedByUrl = true;
  /** Callbacks of the open dialogs, by event. */
  private readonly listeners = { friendsInvitation: noop, friendsRequest: noop, streamPublish: noop } as Record<
    'friendsInvitation' | 'friendsRequest' | 'streamPublish',
    (event: MailRuEvent) => void
  >;

  constructor() {
    super('mm');
    throttles.SOCIAL_CLICK_THROTTLE = CLICK_THROTTLE;
  }

  protected override async connect(): Promise<void> {
    const sdk = getMailRuSdk();
    await new Promise<void>((resolve) => sdk.loader.require('api', resolve));
    sdk.app.init(this.section.privateKey);
    if (!this.getUserID()) throw new Error('the page URL has no player id');
    await this.setUpPage();
  }

  /** Fits the portal's frame to the game, and subscribes to the dialogs' events. */
  protected async setUpPage(): Promise<void> {
    const { app, common, events } = getMailRuSdk();
    if (outerHeight && innerHeight) {
      const height = outerHeight - PORTAL_BARS;
      app.utils.setHeight(height);
      Resolution.setupDesignResolution({ height });
    }
    events.listen(app.events.friendsInvitation, (event) => this.listeners.friendsInvitation(event));
    events.listen(app.events.friendsRequest, (event) => this.listeners.friendsRequest(event));
    events.listen(common.events.streamPublish, (event) => this.listeners.streamPublish(event));
    events.listen(app.events.readHash, ({ channel }) => channel && quarvel.user.setChannel(channel));
    app.utils.hash.read();
  }

  override getUserID(): string | undefined {
    return getRequestParameters().vid;
  }

  /** Signature of the page's URL with the signed parameters, which the game server checks. */
  override getAccessToken(): string {
    const { sig = '', ...signed } = getRequestParameters();
    const names = Object.keys(signed).sort();
    return `MM_${sig}_${names.map((name) => `${name}=${signed[name]}`).join('')}`;
  }

  // ——— People ———

  /** Loads one user, or a list. */
  override aboutUser(id: string, callback: (user: SocialUser) => void, onError?: OnResult): void;
  override aboutUser(ids: readonly string[], callback: (users: SocialUser[]) => void, onError?: OnResult): void;
  override aboutUser(ids: string | readonly string[], callback: AboutUserCallback, onError: OnResult = noop): void {
    const loading = loadUsers((onUsers) => getMailRuSdk().common.users.getInfo(onUsers, [ids].flat()));
    answerAboutUser(ids, loading, callback, (error) => onError(Social.CODE_FAILED, error));
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    this.aboutUser(this.getUserID() ?? '', callback);
  }

  override listFriends(onResult: OnResult<SocialUser[]>): void {
    this.answerWithFriends(
      onResult,
      loadUsers((onUsers) => getMailRuSdk().common.friends.getAppUsers(onUsers, true)),
    );
  }

  override listInvitableFriends(onResult: OnResult<SocialUser[]>): void {
    this.answerWithFriends(
      onResult,
      loadUsers(
        (onUsers) => getMailRuSdk().common.friends.getExtended(onUsers),
        (user) => !user.app_installed,
      ),
    );
  }

  // ——— Requests ———

  /** Sets the callback for the next dialog of a kind. The first event only says that the dialog has opened. */
  private listen(
    kind: keyof MyMailRu['listeners'],
    onResult: OnResult,
    hasSent: (event: MailRuEvent) => boolean,
  ): void {
    this.listeners[kind] = (event) => {
      if (event.status === 'opened') return;
      onResult(hasSent(event) ? Social.CODE_SUCCEED : Social.CODE_CANCELLED, event.data);
    };
  }

  override inviteFriends({ message: text }: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      this.listen('friendsInvitation', done, namesFriends);
      getMailRuSdk().app.friends.invite({ text });
    });
  }

  override request({ to: friends, message: text }: RequestOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      this.listen('friendsRequest', done, namesFriends);
      const image_url = getPictureAddress(cycleShareData('share').picture);
      getMailRuSdk().app.friends.request({ text, image_url, friends });
    });
  }

  override shareDialog({ name: title, description: text, picture }: ShareData, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      const hasPosted = ({ status }: MailRuEvent) => {
        if (status !== POSTED) console.log('Mail.ru: a post ended with the status', status);
        return status === POSTED;
      };
      this.listen('streamPublish', done, hasPosted);
      getMailRuSdk().common.stream.post({ title, text, img_url: getPictureAddress(picture) });
    });
  }
}

const namesFriends = ({ data }: MailRuEvent) => Array.isArray(data) && data.length > 0;

/** Loads users from the portal and filters them. */
function loadUsers(
  ask: (onUsers: (users?: MailRuUser[] | { error: unknown }) => void) => void,
  isWanted: (user: MailRuUser) => boolean = () => true,
): Promise<SocialUser[]> {
  return new Promise((resolve, reject) =>
    ask((users) => {
      if (Array.isArray(users)) {
        resolve(users.filter(isWanted).map(formatUserData));
        return;
      }
      if (!users?.error) throwAsync(`MailRU aboutUser response - ${JSON.stringify(users)}`);
      reject(users?.error ?? new Error('user request failed'));
    }),
  );
}

function formatUserData({ uid, first_name, last_name, pic_128: url }: MailRuUser): SocialUser {
  return { id: uid, name: `${first_name} ${last_name}`, first_name, picture: { data: { url } } };
}
