import type { FakeSdk, Mood } from './FakeSdk';

const person = (id: string) => ({ id, displayName: 'Ann', thumbnailUrl: 'https://pictures/img_u/1.png', hasApp: true });
type OnAnswer = (error: undefined, answer: object) => void;

export const fakeSpMobage: FakeSdk = {
  source: 'sp_mbga',
  build: { mbga: { appId: '5', sdk: 'https://mobage/sdk.js' } },
  run: () => dispatchEvent(new Event('mobageReady')),
  player: { id: '1', token: 'mbga' },
  friends: ['2'],
  shown: [],
  createGlobals(mood: Mood) {
    const mobage = {
      init() {
        if (mood.refuses) throw new Error('no');
      },
      oauth: {
        getConnectedStatus: (_options: object, callback: OnAnswer) =>
          callback(undefined, { response: { code: 'once' } }),
      },
      api: {
        people: {
          get: ({ group }: { group: string }, callback: OnAnswer) =>
            callback(undefined, { response: group === '@self' ? person('1') : [person('2')] }),
        },
      },
      ui: { show: () => {}, open: () => {} },
    };
    return { mobage };
  },
};
