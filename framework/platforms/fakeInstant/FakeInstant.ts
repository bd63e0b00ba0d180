import { Instant } from '../instant/Instant';
import type { InstantPlayer, InstantSdk } from '../instant/InstantSdk';
import { useTestServer } from '../useTestServer';
import { askDeveloper } from './askDeveloper';

const createPlayer = (id: string, name: string): InstantPlayer => ({
  getID: () => id,
  getName: () => name,
  getPhoto: () => '',
});
const friends = ['1', '2', '3'].map((id) => createPlayer(`100${id}`, `Friend ${id}`));

const show = (title: string) => (content: object) => {
  const { image: _, ...rest } = content as Record<string, unknown>;
  return askDeveloper(`${title}\n${JSON.stringify(rest)}`);
};

/** Mock of the SDK that Facebook's app provides. */
const sdk: InstantSdk = {
  initializeAsync: async () => {},
  startGameAsync: () => askDeveloper('Game has finished loading.\nPlay now?', 'Play!'),
  setLoadingProgress: (percent) => console.log(`[FBFakeInstant Mock]: progress ${percent}%`),
  getPlatform: () => 'ANDROID',
  getEntryPointData: () => null,
  logEvent: (...event) => console.log('[FBFakeInstant Mock]: logEvent', ...event),
  switchGameAsync: (id) => askDeveloper(`Another game\n${id}`),
  shareAsync: show('Shared content'),
  updateAsync: show('Message'),
  canCreateShortcutAsync: async () => true,
  createShortcutAsync: () => askDeveloper('A shortcut to the game'),
  context: { chooseAsync: show('Choose a friend'), createAsync: async () => {} },
  player: {
    ...createPlayer('1000', 'Player 1'),
    getConnectedPlayersAsync: async () => friends,
    canSubscribeBotAsync: async () => false,
    subscribeBotAsync: async () => {},
  },
};

/** Instant Games for local development. */
export class FakeInstant extends Instant {
  protected override get sdk(): InstantSdk {
    return sdk;
  }

  protected override getSdkAddress(): undefined {}

  protected override connect(): Promise<void> {
    useTestServer();
    return super.connect();
  }
}
