import { noop } from '../../core/noop';
import { getRequestParameters } from '../../core/platform/getRequestParameters';
import { substract } from '../../core/substract';
import {
  type InviteOptions,
  type OnResult,
  type RequestOptions,
  type ShareData,
  Social,
  type SocialUser,
} from '../../social/Social';
import { getPictureAddress } from '../getPictureAddress';
import { Portal } from '../Portal';

interface Profile {
  user_id: string | number;
  user_name: string;
  user_lastname: string;
  photo_small?: string;
}

type Answer = Record<string, unknown>;

interface ClientWindow {
  event: string;
  parameters?: object;
  hasSent(answer: Answer): unknown;
}

interface Client {
  init(onError: () => void): void;
  event(name: string, callback: (answer?: Answer) => void, parameters?: object): void;
  api(method: string, parameters: object, callback: (answer?: { response?: unknown }) => void): void;
}
interface PageGlobals {
  /** Creates a client of the portal's API. */
  fsapi: new (
    appId?: string,
    privateKey?: string,
  ) => Client;
}

const PREFIX = 'FS_';
const MOST_FRIENDS = 200;
const MOST_PLAYERS = 500;

const toSocialUserId = (id: string) => id.slice(PREFIX.length);

/** The Russian portal FotoStrana. Player ids get a prefix, so that they can't collide with other portals'. */
export class FotoStrana extends Portal {
  protected override readonly isNamedByUrl = true;
  private client?: Client;

  constructor() {
    super('fotostrana');
  }

  /** The page's URL names the SDK's address. Only the configured origin is accepted. */
  protected override getSdkAddress(): string {
    const { fsapi = '' } = getRequestParameters();
    if (!URL.canParse(fsapi) || new URL(fsapi).origin !== new URL(this.section.sdk ?? '').origin)
      throw new Error("SDK address in the page URL isn't on the configured origin");
    return fsapi;
  }

  protected override async connect(): Promise<void> {
    const { appId, privateKey } = this.section;
    this.client = new (globalThis as unknown as PageGlobals).fsapi(appId, privateKey);
    this.client.init(() => console.log('FotoStrana: the SDK reports an error'));
    if (!this.getUserID()) throw new Error('the page URL has no player id');
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    this.loadUsersData([toSocialUserId(this.getUserID() ?? '')]).then(([user]) => user && callback(user), noop);
  }

  override getUserID(): string | undefined {
    const { viewerId } = getRequestParameters();
    return viewerId && PREFIX + viewerId;
  }

  override getAccessToken(): string {
    return PREFIX + (getRequestParameters().authKey ?? '');
  }

  // ——— People ———

  private call<T>(method: string, parameters: object): Promise<T> {
    return new Promise((resolve, reject) =>
      this.client!.api(method, parameters, (answer) => {
        if (answer?.response) resolve(answer.response as T);
        else reject(new Error(`${method} failed`));
      }),
    );
  }

  private async loadUsersData(ids: readonly (string | number)[]): Promise<SocialUser[]> {
    if (ids.length === 0) return [];
    const request = { userIds: ids.join(','), fields: 'user_name, user_lastname, photo_small' };
    return Object.values(await this.call<Record<string, Profile>>('User.getProfiles', request)).map(formatUserData);
  }

  private listPlayers(): Promise<string[]> {
    return this.call('User.getAppFriends', { appId: this.section.appId, limit: MOST_PLAYERS });
  }

  override listFriends(onResult: OnResult<SocialUser[]>): void {
    const friends = this.listPlayers().then((ids) => this.loadUsersData(ids));
    this.answerWithFriends(onResult, friends);
  }

  override listInvitableFriends(onResult: OnResult<SocialUser[]>): void {
    const load = async () => {
      const friends = await this.call<string[]>('User.getFriends', { limit: MOST_FRIENDS });
      return this.loadUsersData(substract(friends, await this.listPlayers().catch(() => [])));
    };
    this.answerWithFriends(onResult, load());
  }

  // ——— Requests ———

  /** Opens a dialog of the portal. `hasSent` reads from its result whether the player confirmed. */
  private show(onResult: OnResult, window: ClientWindow): void {
    this.openDialog(onResult, (done) => {
      const onAnswer = (answer: Answer = {}) =>
        done(window.hasSent(answer) ? Social.CODE_SUCCEED : Social.CODE_CANCELLED);
      this.client!.event(window.event, onAnswer, window.parameters);
    });
  }

  /** Opens the portal's payment dialog. */
  buyItem(order: object, onResult: (isPaid: boolean) => void): void {
    if (!this.client) throw new Error('FotoStrana: the SDK is missing');
    this.client.event('buyItemCallback', ({ result } = {}) => onResult(result === 'success'), order);
  }

  override inviteFriends(_options: InviteOptions, onResult: OnResult): void {
    this.show(onResult, { event: 'invite', hasSent: ({ send }) => send });
  }

  override request({ to, message }: RequestOptions, onResult: OnResult): void {
    const parameters = { message, customIds: to.map(toSocialUserId).join(',') };
    const hasSent = ({ messSent, invSent }: Answer) => messSent || invSent;
    this.show(onResult, { event: 'sendMessageAndInvite', parameters, hasSent });
  }

  override shareDialog({ name: title, description: text, picture }: ShareData, onResult: OnResult): void {
    const parameters = { title, text, imgUrl: getPictureAddress(picture) };
    this.show(onResult, { event: 'postUserEventOnWall', parameters, hasSent: ({ result }) => result === 'success' });
  }
}

function formatUserData({ user_id, user_name, user_lastname, photo_small: url }: Profile): SocialUser {
  const name = `${user_name} ${user_lastname}`;
  return { id: PREFIX + user_id, name, first_name: user_name, picture: { data: { url } } };
}
