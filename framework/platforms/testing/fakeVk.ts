import { type FakeSdk, type Mood, reportTwice } from './FakeSdk';

const user = (id: number) => ({ id, first_name: 'Ann', last_name: 'Lee', photo_200: `https://pictures/${id}.png` });
const answers: Record<string, unknown> = {
  'friends.getAppUsers': [2],
  'friends.get': { items: [user(2), user(3), { ...user(4), deactivated: 'deleted' }] },
  'users.get': [user(1)],
  'wall.post': { post_id: 7 },
};
const scripts = { connect: 'https://vk/connect.js' };
const build = { vk: { appId: '5', shortname: 'game', sdk: 'https://vk/sdk.js', scripts } };
const query = '?viewer_id=1&auth_key=secret';
const player = { id: '1', token: 'VK_secret' };
const post = { message: 'Come!\nhttps://vk/game', attachments: 'photo7,https://vk/app5' };

export const fakeVk: FakeSdk = {
  source: 'web_vk',
  harmless: 'all',
  build,
  query,
  player,
  friends: ['2'],
  shown: [
    ['showRequestBox', 2, 'Help!'],
    ['wall.post', post],
  ],
  createGlobals(mood: Mood) {
    const listeners: Record<string, () => void> = {};
    const VK = {
      init: (onSuccess: () => void, onFailure: () => void) => (mood.refuses ? onFailure : onSuccess)(),
      addCallback: (name: string, callback: () => void) => {
        listeners[name] = callback;
      },
      callMethod(...call: unknown[]) {
        mood.shown.push(call);
        reportTwice(() => listeners[mood.refuses ? 'onRequestCancel' : 'onRequestSuccess']?.());
      },
      api(method: string, parameters: object, callback: (answer: object) => void) {
        if (method === 'wall.post') mood.shown.push([method, parameters]);
        callback(mood.refuses ? { error: { error_code: 7 } } : { response: answers[method] });
      },
    };
    return { VK };
  },
};

/** VK's app, with the library that sends requests to it and emits its answers. */
export const fakeMobileVk: FakeSdk = {
  source: 'mobile_vk',
  harmless: 'all',
  build,
  query,
  player,
  friends: ['2'],
  shown: [
    ['VKWebAppShowRequestBox', { uid: 2, message: 'Help!', requestKey: 'key' }],
    ['VKWebAppShowWallPostBox', post],
  ],
  createGlobals(mood: Mood) {
    const results: Record<string, string> = { VKWebAppGetAuthToken: 'VKWebAppAccessTokenReceived' };
    const listeners: ((event: object) => void)[] = [];
    const send = (name: string, parameters: { method?: string }) => {
      if (/Show/.test(name)) mood.shown.push([name, parameters]);
      const type = mood.refuses ? `${name}Failed` : (results[name] ?? `${name}Result`);
      const data = { access_token: 'token', response: answers[parameters.method ?? ''] };
      for (const listener of listeners) listener({ detail: { type, data } });
    };
    const subscribe = (listener: (event: object) => void) => void listeners.push(listener);
    return { vkConnect: { isWebView: () => true, send, subscribe } };
  },
};
