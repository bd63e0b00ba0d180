import { noop } from '../../core/noop';
import type { SocialUser } from '../../social/Social';
import { Portal } from '../Portal';
import type { YandexStore } from './YandexPayments';

interface Player {
  getUniqueID(): string;
  getName(): string;
  getPhoto(size: string): string;
  signature: string;
}

/** The SDK after its start. */
export interface YandexSdk {
  getPlayer(options: { signed: boolean }): Promise<Player>;
  getPayments(options: { signed: boolean }): Promise<YandexStore>;
  adv: {
    showRewardedVideo(options: {
      callbacks: { onOpen(): void; onRewarded(): void; onClose(): void; onError(error: Error): void };
    }): void;
  };
  auth: { openAuthDialog(): Promise<void> };
  feedback: {
    canReview(): Promise<{ value: boolean }>;
    requestReview(): Promise<{ feedbackSent: boolean }>;
  };
}

/** Yandex Games. Players can also play without a login. */
export class Yandex extends Portal {
  ysdk?: YandexSdk;
  private accessToken = '0';
  private canReviewGame = false;

  constructor() {
    super('yandex');
  }

  protected override async connect(): Promise<void> {
    const sdk = (globalThis as unknown as { YaGames: { init(): Promise<YandexSdk> } }).YaGames;
    this.ysdk = await sdk.init();
    await this.initPlayer().catch(() => console.log('No user init'));
  }

  private async initPlayer(): Promise<void> {
    const player = await this.ysdk!.getPlayer({ signed: true });
    this.user = formatUserData(player);
    console.log('Yandex user:', this.user);
    // The token becomes a segment of a URL path on our server.
    this.accessToken = player.signature.replaceAll('/', '{~}');
    this.ysdk!.feedback.canReview().then(({ value }) => {
      this.canReviewGame = value;
    }, noop);
  }

  override isLoggedIn(): boolean {
    return this.isConnected && Boolean(this.user);
  }

  override getAccessToken(): string {
    return `YA_${this.accessToken}`;
  }

  override login(onSuccess: () => void, onFailure?: () => void): void {
    const { ysdk } = this;
    if (!ysdk) {
      super.login(onSuccess, onFailure);
      return;
    }
    const logIn = async () => {
      await ysdk.auth.openAuthDialog();
      await this.initPlayer();
    };
    // Players can close the dialog and play on: that is no error.
    const finish = () => (this.isLoggedIn() ? onSuccess() : onFailure?.());
    logIn().then(finish, finish);
  }

  override canReview(): boolean {
    return this.canReviewGame;
  }

  override requestReview(callback: (result: unknown) => void = noop): void {
    this.ysdk?.feedback.requestReview().then(({ feedbackSent }) => callback(feedbackSent), noop);
  }
}

function formatUserData(player: Player): SocialUser {
  const name = player.getName();
  const picture = { data: { url: player.getPhoto('small') } };
  return { id: player.getUniqueID().replaceAll('/', '~'), name, first_name: name, picture };
}
