import { createQueue } from '../../core/createQueue';
import { noop } from '../../core/noop';
import { getRequestParameters } from '../../core/platform/getRequestParameters';
import { quarvel } from '../../quarvel';
import { type InviteOptions, type OnResult, type ShareData, Social, type SocialUser } from '../../social/Social';
import { API_VERSION, VK } from '../vk/VK';
import { formatUserData, type VKUser } from '../vk/VKUser';
import { VkConnect, type VkEvent } from './VkConnect';

const TOKEN_EVENTS = ['VKWebAppAccessTokenReceived', 'VKWebAppAccessTokenFailed'];

/** VK's apps and its mobile site. */
export class MobileVk extends VK {
  override asksPlayersOnly = true;
  /** Undefined when the library hasn't loaded. */
  private vk?: VkConnect;
  /** For VK's API. It arrives shortly after the start, if the player agrees. */
  private accessToken?: string;
  /** The permissions that came with it. */
  private scope?: string;
  /** Runs requests one by one: VK's answers carry no request id, only a type. */
  private readonly inTurn = createQueue();

  /** The client: VK's site, or one of its apps. */
  static getPlatfrom(): string | undefined {
    return getRequestParameters().platform;
  }

  protected override getSdkAddress(): string | undefined {
    return this.section.scripts?.connect;
  }

  protected override async connect(): Promise<void> {
    const vk = new VkConnect();
    this.vk = vk;
    if (quarvel.config.debugMode) vk.listen((event) => this.reportEvent(event));
    if (vk.isWebView()) await vk.ask('VKWebAppInit');
    else vk.send('VKWebAppInit');
    const request = { app_id: Number(this.section.appId), scope: 'friends' };
    this.inTurn(async () => {
      const { access_token, scope } = await vk.ask<{ access_token: string; scope?: string }>(
        'VKWebAppGetAuthToken',
        request,
        TOKEN_EVENTS,
      );
      this.accessToken = access_token;
      this.scope = scope;
    }).catch(noop);
  }

  private async ask<T>(method: string, parameters?: object): Promise<T> {
    if (!this.vk) throw new Error('the SDK is missing');
    return this.vk.ask(method, parameters);
  }

  protected override call<T>(method: string, parameters: Record<string, unknown>): Promise<T> {
    const ask = async () => {
      const params = { ...parameters, v: API_VERSION, access_token: this.accessToken };
      const { response } = await this.ask<{ response: T }>('VKWebAppCallAPIMethod', { method, params });
      return response;
    };
    return this.inTurn(ask);
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    this.ask<VKUser>('VKWebAppGetUserInfo').then((user) => callback(formatUserData(user)), noop);
  }

  override createShortcut(): void {}

  protected override keepsPromo(): boolean {
    return false;
  }

  override showLeaderBoardBox({ userResult }: { userResult: number }, onResult: OnResult): void {
    this.answer(onResult, this.ask('VKWebAppShowLeaderBoardBox', { user_result: userResult }));
  }

  /** Sells an item for VK's own currency. */
  showOrderBox({ type, item }: { type: string; item: string }, onResult: OnResult): void {
    this.answer(onResult, this.ask('VKWebAppShowOrderBox', { type, item }));
  }

  override inviteFriends(_options: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => this.answer(done, this.ask('VKWebAppShowInviteBox')));
  }

  protected override requestToOne(id: string, { message }: InviteOptions, onResult: OnResult): void {
    const request = { uid: Number(id), message, requestKey: 'key' };
    if (quarvel.config.debugMode) report({ method: 'VKWebAppShowRequestBox', uid: request.uid, message });
    this.openDialog(onResult, (done) => this.answer(done, this.ask('VKWebAppShowRequestBox', request)));
  }

  override shareDialog(data: ShareData, onResult: OnResult): void {
    const post = this.createPost(data);
    this.openDialog(onResult, (done) => this.answer(done, this.ask('VKWebAppShowWallPostBox', post)));
  }

  override listInvitableFriends(onResult: OnResult<SocialUser[]>): void {
    onResult(Social.CODE_SUCCEED, []);
  }

  private reportEvent(event: VkEvent): void {
    const { type, data } = event;
    const { error_type, error_data } = Object(data);
    const { error_code, error_reason } = Object(error_data);
    const detailData = data ? withoutToken(data) : 'none';
    report({
      event: withoutToken(event),
      type,
      error_type,
      error_code,
      error_reason,
      detailData,
      scope: this.scope,
    });
  }
}

const withoutToken = (record: object): string =>
  JSON.stringify(record, (key, value) => (key === 'access_token' ? undefined : value));

/** Sends a record to our server in debug builds, as phones show no console. */
const report = (record: object): void =>
  quarvel.restClient.post(`/applogs/${encodeURIComponent(quarvel.user.id)}`, record);
