import { type FakeSdk, type Mood, reportTwice } from './FakeSdk';

const session = { userID: '1', accessToken: 'secret' };
const link = 'name=Play&description=Come!&picture=https%3A%2F%2Ffiles%2Fshare.png';

export const fakeFacebook: FakeSdk = {
  source: 'facebook',
  build: { facebook: { appId: '5', sdk: 'https://facebook/sdk.js' } },
  run: () => (globalThis as unknown as { fbAsyncInit(): void }).fbAsyncInit(),
  player: { id: '1', token: 'secret' },
  friends: ['2', '3'],
  shown: [
    { method: 'apprequests', to: '2', message: 'Help!', title: 'Play' },
    { method: 'share', href: `https://files/hollowmere-rest/share/?${link}` },
  ],
  createGlobals(mood: Mood) {
    const page = (id: string, after?: string) => ({
      data: [{ id, first_name: 'Ann' }],
      paging: { cursors: { after }, next: after && 'https://next' },
    });
    const FB = {
      init: () => {},
      getLoginStatus: (callback: (answer: object) => void) => callback({ status: 'not_authorized' }),
      login: (callback: (answer: object) => void) => callback(mood.refuses ? {} : { authResponse: session }),
      api: (path: string, _method: string, _parameters: object, callback: (answer: object) => void) =>
        callback(path.includes('after=') ? page('3') : page('2', 'two')),
      ui(request: object, callback: (answer: object) => void) {
        mood.shown.push(request);
        reportTwice(() => callback(mood.refuses ? { error_code: 4201 } : { post_id: '7' }));
      },
    };
    return { FB };
  },
};
