import { noop } from '../../core/noop';
import { getRequestParameters } from '../../core/platform/getRequestParameters';
import type { Reward } from '../../data/rewards/Reward';
import { announceReward, showReward, type WaitingReward } from '../../flow/waitingRewards';
import { quarvel } from '../../quarvel';
import {
  type Activity,
  type InviteOptions,
  type OnResult,
  type ShareData,
  Social,
  type SocialUser,
} from '../../social/Social';
import { Portal } from '../Portal';
import { describeLevel } from './levelEvents';
import { formatUserData, prepareFriendsData, type VKUser } from './VKUser';

/** VK's SDK for games in a frame of its page. */
interface Sdk {
  init(onSuccess: () => void, onFailure: () => void, version: string): void;
  api(method: string, parameters: Record<string, unknown>, callback: (answer: Answer) => void): void;
  callMethod(method: string, ...values: unknown[]): void;
  addCallback(event: string, callback: (data?: unknown) => void): void;
}
interface Answer {
  response?: unknown;
  error?: unknown;
}

export const API_VERSION = '5.107';
/** Limit of VK's API. */
export const MOST_FRIENDS = 1000;
/** Permission for a link in the menu of VK's page. */
const MENU_LINK = 256;

export const getSdk = () => (globalThis as unknown as { VK: Sdk }).VK;

/** VK's web site. The page's URL contains the player's id. */
export class VK extends Portal {
  protected override readonly isNamedByUrl = true;
  private onRequest: OnResult = noop;
  /** Gift of a promotion that the player hasn't received. */
  private promoGift?: { id: number; reward: Reward };

  constructor() {
    super('vk');
    Social.MAX_INVITE_RANDOM_FRIENDS = 1;
  }

  /** Debug builds are open to testers only. */
  protected override init(done: () => void): Promise<void> {
    if (quarvel.config.debugMode && !this.isTester()) document.body.textContent = 'приложение не доступно';
    return super.init(done);
  }

  protected override async connect(): Promise<void> {
    const sdk = getSdk();
    await new Promise<void>((resolve, reject) =>
      sdk.init(resolve, () => reject(new Error('VK.init failed')), API_VERSION),
    );
    const codes = {
      onRequestSuccess: Social.CODE_SUCCEED,
      onRequestCancel: Social.CODE_CANCELLED,
      onRequestFail: Social.CODE_FAILED,
    };
    for (const [event, code] of Object.entries(codes)) sdk.addCallback(event, (data) => this.onRequest(code, data));
  }

  override getUserID(): string | undefined {
    return getRequestParameters().viewer_id;
  }

  override getAccessToken(): string {
    return `VK_${getRequestParameters().auth_key ?? ''}`;
  }

  // ——— People ———

  protected call<T>(method: string, parameters: Record<string, unknown>): Promise<T> {
    return new Promise((resolve, reject) =>
      getSdk().api(method, parameters, ({ response, error }) => {
        if (error || response === undefined) reject(error);
        else resolve(response as T);
      }),
    );
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    this.call<VKUser[]>('users.get', { fields: 'photo_200' }).then(
      ([user]) => user && callback(formatUserData(user)),
      (error?: { error_msg?: string }) => console.log('VK: users.get failed', error?.error_msg),
    );
  }

  override listFriends(onResult: OnResult<SocialUser[]>): void {
    this.answerWithFriends(onResult, this.loadFriends(true));
  }

  override listInvitableFriends(onResult: OnResult<SocialUser[]>): void {
    this.answerWithFriends(onResult, this.loadFriends(false));
  }

  private async loadFriends(inApp: boolean): Promise<SocialUser[]> {
    const players = await this.call<number[]>('friends.getAppUsers', {});
    const friends = { extended: 1, count: MOST_FRIENDS, fields: 'photo_200' };
    const { items } = await this.call<{ items: VKUser[] }>('friends.get', friends);
    return prepareFriendsData(items, players.map(String), inApp);
  }

  // ——— Requests ———

  override inviteFriends(_options: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      getSdk().callMethod('showInviteBox');
      // VK doesn't return the result of this dialog.
      done(Social.CODE_SUCCEED);
    });
  }

  protected override requestToOne(id: string, { message }: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      this.onRequest = done;
      getSdk().callMethod('showRequestBox', Number(id), message);
    });
  }

  protected override areEnough(sent: number, asked: number): boolean {
    return sent > Math.floor(asked / 2);
  }

  override shareDialog(data: ShareData, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      this.answer(done, this.call('wall.post', this.createPost(data)), Social.CODE_CANCELLED);
    });
  }

  /** Text and attachments of a post on the player's wall: a link to the game, and an image if VK holds one. */
  protected createPost({ vk, description }: ShareData): { message: string; attachments: string } {
    const page = quarvel.config.sections?.web_vk?.url ?? '';
    return { message: `${description}\n${page}`, attachments: [vk, this.section.url].filter(Boolean).join() };
  }

  override sendActivity(kind: number, activity: Activity): void {
    if (kind !== Social.ACTIVITY.LVL_PASSED) return;
    const { id, value } = describeLevel(quarvel.user.getHumanReadableNumber(), activity);
    const parameters = { user_id: this.getUserID(), activity_id: id, value, v: API_VERSION };
    const query = Object.entries(parameters).map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`);
    quarvel.restClient.get(`/vkappevents?${query.join('&')}`);
  }

  /** Offers a link in the menu of VK's page. */
  override createShortcut(): void {
    this.call<number>('account.getAppPermissions', { user_id: this.getUserID() }).then((permissions) => {
      console.log('VK: account.getAppPermissions', permissions);
      if (permissions & MENU_LINK) return;
      this.openDialog(noop, () => getSdk().callMethod('showSettingsBox', MENU_LINK));
    }, noop);
  }

  // ——— Promotions ———

  override isPromoAvailable(from: string | null, to: string | null, projects: readonly string[]): boolean {
    const now = Date.now();
    const isNow = (!from || now > Date.parse(from)) && (!to || now < Date.parse(to));
    return this.isLoggedIn() && projects.includes(quarvel.config.name) && isNow;
  }

  /** Checks whether one of VK's promotions has a gift for the player. */
  override async processPromo(id: number): Promise<void> {
    const { eventLogger, synchronizer } = quarvel;
    if (this.promoGift) return;
    eventLogger.logEvent('vk_promo_check');
    const hasGift = await this.call('apps.promoHasActiveGift', { promo_id: id }).catch(() => undefined);
    if (hasGift === undefined) return;
    eventLogger.logEvent('vk_promo_response');
    if (hasGift !== 1 || this.promoGift) return;
    if (synchronizer.gifts?.has('promotion', id)) {
      // VK hasn't heard that the player has the gift.
      this.finishPromo(id);
      return;
    }
    this.promoGift = { id, reward: choosePromoReward() };
    eventLogger.logEvent('vk_promo_reward');
    announceReward();
  }

  override listRewards(): WaitingReward[] {
    if (!this.promoGift) return [];
    const { id, reward } = this.promoGift;
    const onTaken = () => {
      this.promoGift = undefined;
      this.finishPromo(id);
    };
    return [{ reward, open: () => showReward('VKPromoRewardWindow', { reward, rewardName: 'vkpromo', onTaken }) }];
  }

  /** Testers can receive the gift again. */
  protected keepsPromo(): boolean {
    return this.isTester();
  }

  private finishPromo(id: number): void {
    if (this.keepsPromo()) return;
    const report = () => void this.call('apps.promoUseGift', { promo_id: id }).catch(noop);
    const { gifts } = quarvel.synchronizer;
    if (gifts) gifts.add('promotion', id, report);
    else report();
  }
}

function choosePromoReward(): Reward {
  const { type, subtype, results } = quarvel.config;
  if (type === 'match3') return { unlimitedLives: '12 hours', ...(results ? { stars: 10 } : { gold: 20 }) };
  return { gold: subtype === 'stacks' ? 100 : 50 };
}
