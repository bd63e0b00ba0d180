import { noop } from '../../core/noop';
import { waitNoMore } from '../../core/time/waitNoMore';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import { cycleShareData } from '../../social/cycleShareData';
import type { InviteOptions, OnResult, RequestOptions, ShareData, SocialUser } from '../../social/Social';
import { Portal } from '../Portal';
import type { InstantKit, InstantPlayer } from './InstantKit';
import { loadDataUrl } from './loadDataUrl';

/** The friend was reached all the same: the player is talking with him. */
const harmlessCodes = ['SAME_CONTEXT', 'INVALID_PARAM'];
/** Nothing is wrong when Facebook offers no messages for these reasons. */
const usualBotErrors = [
  'No page associated to the Instant Game.',
  'User already subscribed to this game bot.',
  'Exceed API policy limit.',
];

/** How long a game that is ready waits for the app to show it. */
const APP_PATIENCE = 10_000;

/** Games inside Facebook's and Messenger's apps. Friends are reached by a message into a conversation. */
export class Instant extends Portal {
  constructor() {
    super('instant');
  }

  protected get kit(): InstantKit {
    return (globalThis as unknown as { FBInstant: InstantKit }).FBInstant;
  }

  protected override async connect(): Promise<void> {
    const { kit } = this;
    const { config, user } = quarvel;
    await kit.initializeAsync();
    config.platform = kit.getPlatform();
    const { channel } = kit.getEntryPointData() ?? {};
    if (channel && !user.channel && user.getProgress() === 0) user.setChannel(channel);
  }

  override showLoading(share: number): void {
    if (this.isConnected) this.kit.setLoadingProgress(Math.round(share * 100));
  }

  /** The app covers the game until it has been told that the game can begin. */
  override whenPlayable(callback: () => void): void {
    const begin = waitNoMore(APP_PATIENCE, callback);
    if (this.isConnected) this.kit.startGameAsync().then(begin, begin);
    else begin();
  }

  override getUserID(): string | undefined {
    return this.isConnected ? this.kit.player.getID() : undefined;
  }

  override getAccessToken(): string {
    return 'instant';
  }

  override logEvent(name: string, parameters: Record<string, unknown> = {}): void {
    if (this.isConnected) this.kit.logEvent(name, 1, parameters);
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    const user = formatUserData(this.kit.player);
    callback({ ...user, name: user.first_name, currency: { user_currency: 'USD' } });
  }

  override listFriends(onResult: OnResult<SocialUser[]>): void {
    this.answer(
      onResult,
      this.kit.player.getConnectedPlayersAsync().then((players) => players.map(formatUserData)),
    );
  }

  // ——— Messages ———

  override inviteFriends({ message }: InviteOptions, onResult: OnResult): void {
    const strangers = { filters: ['NEW_PLAYERS_ONLY'], minSize: 2, maxSize: 2 };
    const invite = async () => {
      await this.kit.context.chooseAsync(strangers);
      await this.update('invite', message);
    };
    this.openDialog(onResult, () => this.answer(showWaiting(onResult), invite()));
  }

  /** One friend at a time: the first. */
  override request({ to: [id], message }: RequestOptions, onResult: OnResult): void {
    const ask = async () => {
      try {
        await this.kit.context.createAsync(id!);
      } catch (error) {
        if (harmlessCodes.includes(Object(error).code)) return;
        throw error;
      }
      await this.update('request', message);
    };
    this.openDialog(onResult, () => this.answer(showWaiting(onResult), ask()));
  }

  /** Writes into the conversation that the player has chosen. Whether the message arrives isn't waited for. */
  private async update(template: string, text: string): Promise<void> {
    const image = await loadDataUrl(cycleShareData('share').picture!);
    quarvel.eventLogger.logEvent('instant_update');
    const message = { action: 'CUSTOM', template, image, text: { default: text } };
    this.kit.updateAsync({ ...message, strategy: 'IMMEDIATE', notification: 'PUSH' }).catch(noop);
  }

  override shareDialog({ picture = '', description: text }: ShareData, onResult: OnResult): void {
    const share = async () => this.kit.shareAsync({ intent: 'SHARE', image: await loadDataUrl(picture), text });
    this.openDialog(onResult, () => this.answer(showWaiting(onResult), share()));
  }

  // ——— What the app offers besides ———

  override async switchGame(id: string, channel: string): Promise<void> {
    await this.kit.switchGameAsync(id, { channel });
  }

  /** Asks whether the game may write to the player. */
  override async createBot(): Promise<void> {
    const { eventLogger } = quarvel;
    if (!this.isConnected) return;
    try {
      if (!(await this.kit.player.canSubscribeBotAsync())) return;
    } catch (error) {
      if (!usualBotErrors.includes(Object(error).message)) eventLogger.logEvent('instant_bot_error');
      return;
    }
    eventLogger.logEvent('instant_bot_show');
    this.kit.player.subscribeBotAsync().then(() => eventLogger.logEvent('instant_bot'), noop);
  }

  /** Offers an icon on the phone's first screen, until the player has one. */
  override async createShortcut(): Promise<void> {
    const { INSTANT_SHORTCUT_CREATED } = DataLoaderTypes;
    const { eventLogger } = quarvel;
    if (!this.isConnected || DataLoader.load(INSTANT_SHORTCUT_CREATED)) return;
    if (!(await this.kit.canCreateShortcutAsync().catch(() => false))) return;
    eventLogger.logEvent('instant_shortcut_show');
    this.kit.createShortcutAsync().then(() => {
      eventLogger.logEvent('instant_shortcut');
      DataLoader.save(INSTANT_SHORTCUT_CREATED, 1);
    }, noop);
  }
}

function formatUserData(player: InstantPlayer): SocialUser {
  return { id: player.getID(), first_name: player.getName(), picture: { data: { url: player.getPhoto() } } };
}

/** Keeps the player from the game while the app shows something, which may take a moment to come. */
function showWaiting(onResult: OnResult): OnResult {
  const { metha, windows } = quarvel;
  let free = noop;
  const hold = (next: () => void) => {
    free = next;
  };
  metha.display({ focus: 'waitWindowCallback', action: hold });
  const window = windows.open('WaitWindow');
  return (...result) => {
    window?.close();
    free();
    onResult(...result);
  };
}
