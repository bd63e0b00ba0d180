import { type FakeSdk, type Mood, reportTwice } from './FakeSdk';

const people = ['1', '2', '3'].map((uid) => ({ uid, first_name: 'Ann', last_name: 'Lee' }));
const media = [
  {
    type: 'app',
    text: 'Come!',
    images: [{ url: 'https://files/share.png', title: 'Play' }],
    actions: [{ text: 'Play', mark: 'Play' }],
  },
];

export const fakeOk: FakeSdk = {
  source: 'web_ok',
  harmless: ['refuses the game'],
  build: { ok: { appId: '5', sdk: 'https://ok/sdk.js' } },
  player: { id: '1', token: 'OK_secret_signature' },
  friends: ['2'],
  shown: [
    ['showNotification', 'Help!', '', '2'],
    ['postMediatopic', { media }, true],
  ],
  createGlobals(mood: Mood) {
    const parameters = { logged_user_id: '1', session_key: 'secret', auth_sig: 'signature' };
    const show =
      (name: string, data: string) =>
      (...options: unknown[]) => {
        mood.shown.push([name, ...options]);
        const answer = (globalThis as unknown as { API_callback(...answer: string[]): void }).API_callback;
        reportTwice(() => answer(name, mood.refuses ? 'cancel' : 'ok', data));
      };
    const lists: Record<string, () => unknown> = {
      'friends.getAppUsers': () => ({ uids: ['2'] }),
      'friends.get': () => ['2', '3'],
    };
    const FAPI = {
      Util: { getRequestParameters: () => parameters },
      init: (_server: string, _connection: string, onSuccess: () => void, onFailure: () => void) =>
        (mood.refuses ? onFailure : onSuccess)(),
      Client: {
        call({ method, uids = '' }: { method: string; uids?: string }, callback: (...answer: unknown[]) => void) {
          const data = lists[method]?.() ?? people.filter(({ uid }) => uids.split(',').includes(uid));
          callback(mood.refuses ? 'error' : 'ok', data);
        },
      },
      UI: {
        getPageInfo: () => {},
        showNotification: show('showNotification', '2'),
        postMediatopic: show('postMediatopic', ''),
      },
    };
    return { FAPI };
  },
};

export const fakeMobileOk: FakeSdk = { ...fakeOk, source: 'mobile_ok' };
