import type { MailRuEvent, MailRuUser } from '../mailRu/MailRuSdk';
import { type FakeSdk, type Mood, reportTwice } from './FakeSdk';

const user = (uid: string) => ({ uid, first_name: 'Ann', last_name: 'Lee' });
type OnUsers = (users: MailRuUser[] | { error: string }) => void;

export const fakeMailRu: FakeSdk = {
  source: 'web_mm',
  harmless: 'all',
  build: { mm: { appId: '5', privateKey: 'key', sdk: 'https://mail/sdk.js', api: 'https://mail/api' } },
  query: '?vid=1&sig=secret&app_id=5&b=x+y',
  player: { id: '1', token: 'MM_secret_app_id=5b=x yvid=1' },
  friends: ['2'],
  shown: [
    { text: 'Help!', image_url: 'https://files/', friends: ['2'] },
    { title: 'Play', text: 'Come!', img_url: 'https://files/share.png' },
  ],
  createGlobals(mood: Mood) {
    const listeners: Record<string, (event: MailRuEvent) => void> = {};
    const respond =
      (...ids: string[]) =>
      (callback: OnUsers) =>
        callback(mood.refuses ? { error: 'no' } : ids.map(user));
    const show = (name: string, status: string) => (options: object) => {
      mood.shown.push(options);
      listeners[name]!({ status: 'opened' });
      reportTwice(() => listeners[name]!(mood.refuses ? { status: 'closed', data: [] } : { status, data: ['2'] }));
    };
    const mailru = {
      loader: { require: (_name: string, callback: () => void) => callback() },
      events: {
        listen: (name: string, callback: (event: MailRuEvent) => void) => {
          listeners[name] = callback;
        },
      },
      app: {
        init: () => {},
        events: { friendsInvitation: 'invitation', friendsRequest: 'request', readHash: 'hash' },
        friends: { request: show('request', 'closed') },
        utils: { setHeight: () => {}, hash: { read: () => {} } },
      },
      common: {
        events: { streamPublish: 'post' },
        stream: { post: show('post', 'publishSuccess') },
        friends: { getAppUsers: respond('2') },
        users: { getInfo: respond('1') },
      },
      utils: {
        sign: (request: object) => request,
        apiOverJSONP: () => (mailru as unknown as Record<string, (parts: object) => void>).callhf!({ header: 'Mail' }),
      },
    };
    return { mailru };
  },
};

/** The mobile site supports no messages. */
export const fakeMobileMailRu: FakeSdk = { ...fakeMailRu, source: 'mobile_mm', shown: undefined };
