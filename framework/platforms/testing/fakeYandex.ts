import type { FakeSdk, Mood } from './FakeSdk';

const player = {
  getUniqueID: () => 'a/1',
  getName: () => 'Ann',
  getPhoto: () => 'https://pictures/1.png',
  signature: 'sec/ret',
};

export const fakeYandex: FakeSdk = {
  source: 'yandex',
  build: { yandex: { appId: '5', sdk: 'https://yandex/sdk.js' } },
  player: { id: 'a~1', token: 'YA_sec{~}ret' },
  friends: [],
  createGlobals(mood: Mood) {
    const answer = async <T>(value: T) => {
      if (mood.refuses) throw new Error('no');
      return value;
    };
    const sdk = {
      getPlayer: () => answer(player),
      auth: { openAuthDialog: () => answer(undefined) },
      feedback: { canReview: () => answer({ value: true }) },
    };
    return { YaGames: { init: () => answer(sdk) } };
  },
};
