import { noop } from '../../core/noop';
import { waitNoMore } from '../../core/time/waitNoMore';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import { cycleShareData } from '../../social/cycleShareData';
import type { InviteOptions, OnResult, RequestOptions, ShareData, SocialUser } from '../../social/Social';
import { Portal } from '../Portal';
import type { InstantPlayer, InstantSdk } from './InstantSdk';
import { loadDataUrl } from './loadDataUrl';

/** The SDK reports these errors when the player is already in a conversation with the friend. */
const harmlessCodes = ['SAME_CONTEXT', 'INVALID_PARAM'];
/** Expected reasons why Facebook can't offer its bot: not reported as errors. */
const usualBotErrors = [
  'No page associated to the Instant Game.',
  'User already subscribed to this game bot.',
  'Exceed API policy limit.',
];

/** Longest wait for the app to show the loaded game, in milliseconds. */
const LONGEST_COVER = 10_000;
/** The game is blocked for this time at most while a dialog of the app opens, in milliseconds. */
const LONGEST_BLOCK = 4000;

/** Games inside the apps of Facebook and Messenger. Friends are reached by messages in a conversation. */
export class Instant extends Portal {
  override maxAskedFriends = 1;

  constructor() {
    super('instant');
    console.log('Choosing Instant-facebook');
  }

  protected get sdk(): InstantSdk {
    return (globalThis as unknown as { FBInstant: InstantSdk }).FBInstant;
  }

  protected override async connect(): Promise<void> {
    const { sdk } = this;
    const { config, user } = quarvel;
    console.log('Loaded FBInstant sdk');
    await sdk.initializeAsync();
    config.platform = sdk.getPlatform();
    const { channel } = sdk.getEntryPointData() ?? {};
    if (channel && !user.channel && user.getProgress() === 0) user.setChannel(channel);
  }

  override showLoading(fraction: number): void {
    if (this.isConnected) this.sdk.setLoadingProgress(Math.round(fraction * 100));
  }

  /** The app covers the game with its loading screen until `startGameAsync` resolves. */
  override whenPlayable(callback: () => void): void {
    const begin = waitNoMore(LONGEST_COVER, callback);
    if (this.isConnected) this.sdk.startGameAsync().then(begin, begin);
    else begin();
  }

  override getUserID(): string | undefined {
    return this.isConnected ? this.sdk.player.getID() : undefined;
  }

  override getAccessToken(): string {
    return 'instant';
  }

  override logEvent(name: string, parameters: Record<string, unknown> = {}): void {
    if (this.isConnected) this.sdk.logEvent(name, 1, parameters);
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    const user = formatUserData(this.sdk.player);
    callback({ ...user, name: user.first_name, currency: { user_currency: 'USD' } });
  }

  override listFriends(onResult: OnResult<SocialUser[]>): void {
    this.answerWithFriends(
      onResult,
      this.sdk.player.getConnectedPlayersAsync().then((players) => players.map(formatUserData)),
    );
  }

  // ——— Messages ———

  override inviteFriends({ message }: InviteOptions, onResult: OnResult): void {
    const strangers = { filters: ['NEW_PLAYERS_ONLY'], minSize: 2, maxSize: 2 };
    const invite = async () => {
      await this.sdk.context.chooseAsync(strangers);
      await this.update('invite', message);
    };
    this.openDialog(onResult, (done) => this.answer(showWaiting(done), invite()));
  }

  /** Sends to the first friend only, because the SDK opens one conversation at a time. */
  override request({ to: [id], message }: RequestOptions, onResult: OnResult): void {
    const ask = async () => {
      try {
        await this.sdk.context.createAsync(id!);
      } catch (error) {
        console.log(`send request to ${id} failed`, error);
        if (harmlessCodes.includes(Object(error).code)) return;
        throw error;
      }
      await this.update('request', message);
    };
    this.openDialog(onResult, (done) => this.answer(showWaiting(done), ask()));
  }

  /** Posts into the chosen conversation, without waiting for the delivery. */
  private async update(template: string, text: string): Promise<void> {
    const image = await loadDataUrl(cycleShareData('share').picture!);
    quarvel.eventLogger.logEvent('instant_update');
    const message = { action: 'CUSTOM', template, image, text: { default: text } };
    this.sdk.updateAsync({ ...message, strategy: 'IMMEDIATE', notification: 'PUSH' }).catch(noop);
  }

  override shareDialog({ picture = '', description: text }: ShareData, onResult: OnResult): void {
    const share = async () => this.sdk.shareAsync({ intent: 'SHARE', image: await loadDataUrl(picture), text });
    this.openDialog(onResult, (done) => this.answer(showWaiting(done), share()));
  }

  // ——— Other features of the app ———

  override async switchGame(id: string, channel: string): Promise<void> {
    await this.sdk.switchGameAsync(id, { channel });
  }

  /** Asks the player to allow messages from the game's bot. */
  override async createBot(): Promise<void> {
    const { eventLogger } = quarvel;
    if (!this.isConnected) return;
    try {
      if (!(await this.sdk.player.canSubscribeBotAsync())) return;
    } catch (error) {
      const { code, message } = Object(error);
      console.log('Instant: the bot is not available', code, message);
      if (!usualBotErrors.includes(message)) eventLogger.logEvent('instant_bot_error');
      return;
    }
    eventLogger.logEvent('instant_bot_show');
    this.sdk.player.subscribeBotAsync().then(() => eventLogger.logEvent('instant_bot'), noop);
  }

  /** Offers a shortcut on the phone's home screen, until the player has one. */
  override async createShortcut(): Promise<void> {
    const { INSTANT_SHORTCUT_CREATED } = DataLoaderTypes;
    const { eventLogger } = quarvel;
    if (!this.isConnected || DataLoader.load(INSTANT_SHORTCUT_CREATED)) return;
    if (!(await this.sdk.canCreateShortcutAsync().catch(() => false))) return;
    eventLogger.logEvent('instant_shortcut_show');
    this.sdk.createShortcutAsync().then(() => {
      eventLogger.logEvent('instant_shortcut');
      DataLoader.save(INSTANT_SHORTCUT_CREATED, 1);
    }, noop);
  }
}

function formatUserData(player: InstantPlayer): SocialUser {
  return { id: player.getID(), first_name: player.getName(), picture: { data: { url: player.getPhoto() } } };
}

/** Blocks the game with a wait window while the app's dialog opens. The dialog itself may stay open for longer. */
function showWaiting(onResult: OnResult): OnResult {
  const { metha, windows } = quarvel;
  let releaseFocus = noop;
  const hold = (next: () => void) => {
    releaseFocus = next;
  };
  metha.display({ focus: 'waitWindowCallback', action: hold });
  const window = windows.open('WaitWindow');
  const unblock = waitNoMore(LONGEST_BLOCK, () => {
    window?.close();
    releaseFocus();
  });
  return (...result) => {
    unblock();
    onResult(...result);
  };
}
