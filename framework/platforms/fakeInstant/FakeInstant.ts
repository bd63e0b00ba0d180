import { cycleShareData } from '../../social/cycleShareData';
import { type InviteOptions, type OnResult, type RequestOptions, type ShareData, Social } from '../../social/Social';
import { SocialManager } from '../../social/SocialManager';
import { drawPortrait } from '../drawPortrait';
import { Instant } from '../instant/Instant';
import type { InstantPlayer, InstantSdk } from '../instant/InstantSdk';
import { useTestServer } from '../useTestServer';
import { askDeveloper } from './askDeveloper';
import { mockState, mockUtils, type SharedContent } from './mockUtils';

const createPlayer = (id: string, name: string): InstantPlayer => ({
  getID: () => mockUtils.returnUserData('getID', id),
  getName: () => mockUtils.returnUserData('getName', name),
  getPhoto: () => mockUtils.returnUserData('getPhoto', drawPortrait(name)),
});
const friends = ['1', '2', '3'].map((id) => createPlayer(`100${id}`, `Friend ${id}`));

/** Mock of the SDK that Facebook's app provides. */
const sdk: InstantSdk & { getSupportedAPIs(): string[] } = {
  initializeAsync: async () => mockUtils.log('initializeAsync'),
  async startGameAsync() {
    mockUtils.log('startGameAsync', 'Showing game start dialog');
    await askDeveloper('Game has finished loading.\nPlay now?', { button: 'Play!' });
    mockState.initialized = true;
  },
  setLoadingProgress: (percent) => mockUtils.log(`progress ${percent}%`),
  getSupportedAPIs: () => [
    ...Object.keys(sdk),
    ...Object.keys(sdk.player).map((name) => `player.${name}`),
    ...Object.keys(sdk.context).map((name) => `context.${name}`),
  ],
  getPlatform: () => 'ANDROID',
  getEntryPointData: () => null,
  logEvent: (...event) => mockUtils.log('logEvent', ...event),
  switchGameAsync: (id) => askDeveloper(`Another game\n${id}`),
  shareAsync: (options) => mockUtils.shareAsync(options as SharedContent),
  updateAsync: async (message) => mockUtils.log('updateAsync', message),
  canCreateShortcutAsync: async () => true,
  createShortcutAsync: () => askDeveloper('A shortcut to the game'),
  context: { chooseAsync: async () => {}, createAsync: async () => {} },
  player: {
    ...createPlayer('1000', 'Player 1'),
    async getConnectedPlayersAsync() {
      if (mockState.initialized) return mockUtils.returnAndLog('players:', friends);
      mockUtils.log('Connected players data is not available before startGameAsync resolves');
      return [];
    },
    canSubscribeBotAsync: async () => false,
    subscribeBotAsync: async () => {},
  },
};

/** Instant Games for local development. */
export class FakeInstant extends Instant {
  constructor() {
    super();
    console.log('Choosing FakeInstant-facebook');
    Object.assign(globalThis, { FBInstant: sdk, Utils: mockUtils });
  }

  protected override getSdkAddress(): undefined {}

  protected override connect(): Promise<void> {
    useTestServer();
    return super.connect();
  }

  /** Waits for "Play!" as long as the developer likes. The player becomes known only then. */
  override async whenPlayable(callback: () => void): Promise<void> {
    await this.sdk.startGameAsync();
    SocialManager.onLogin();
    callback();
  }

  override inviteFriends({ message: text }: InviteOptions, onResult: OnResult): void {
    share({ intent: 'INVITE', text, image: cycleShareData('share').picture }, onResult);
  }

  override request({ message: text }: RequestOptions, onResult: OnResult): void {
    share({ intent: 'REQUEST', text, image: cycleShareData('share').picture }, onResult);
  }

  override shareDialog({ description: text, picture: image }: ShareData, onResult: OnResult): void {
    share({ intent: 'SHARE', text, image }, onResult);
  }
}

const share = (content: SharedContent, onResult: OnResult): void =>
  void mockUtils.shareAsync(content).then(() => onResult(Social.CODE_SUCCEED));
