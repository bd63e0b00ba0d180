import { expect } from 'vitest';
import { quarvel } from '../../quarvel';
import type { MobileFacebook } from '../phone/MobileFacebook';
import { type FakeSdk, type Mood, reportTwice } from './FakeSdk';

/** The adapter whose methods the app calls. */
const adapter = () => quarvel.social as MobileFacebook;
const link = 'https://files/hollowmere-rest/share/?name=Play&description=Come!&picture=https%3A%2F%2Ffiles%2Fshare.png';
const post = { type: 'link', link, title: 'Play', text: 'Come!', image: 'https://files/share.png' };
const friends = encodeURIComponent(JSON.stringify({ data: [{ id: '2', first_name: 'Ann' }] }));

const common = {
  isInPage: true,
  player: { id: '1', token: 'secret' },
  friends: ['2'],
  shown: [['["2"]', 'Play', 'Help!'], [JSON.stringify(post)]],
};

export const fakeAndroid: FakeSdk = {
  ...common,
  source: 'android',
  createGlobals(mood: Mood) {
    let isLoggedIn = false;
    const answer = (callback: (code: number) => void) =>
      setTimeout(() => reportTwice(() => callback(mood.refuses ? 1 : 0)), 0);
    const FacebookPlugin = {
      isLoggedIn: () => isLoggedIn,
      getUserID: () => '1',
      getAccessToken: () => 'secret',
      login() {
        isLoggedIn = !mood.refuses;
        answer((code) => adapter().onLogin(code));
      },
      api: () => answer(() => adapter().onApi('api', friends)),
      dialog(...data: string[]) {
        mood.shown.push(data);
        answer((code) => adapter().onShared(code));
      },
      inviteFriendsWithInviteIds(...request: string[]) {
        mood.shown.push(request);
        answer((code) => adapter().onRequest(code));
      },
    };
    return { FacebookPlugin };
  },
};

/** Facebook in an iOS app, which receives messages. */
export const fakeIos: FakeSdk = {
  ...common,
  source: 'ios',
  shown: [
    expect.objectContaining({ inviteIdsJson: ['2'], title: 'Play', text: 'Help!' }),
    { action: 'dialog', jsonInfo: post },
  ],
  createGlobals(mood: Mood) {
    const session = () => (mood.refuses ? {} : { tokenString: 'secret', userID: '1' });
    const code = () => (mood.refuses ? 1 : 0);
    const answers: Record<string, () => void> = {
      init: () => adapter().onInit({}),
      login: () => adapter().onLogin(code(), session()),
      api: () => adapter().onApi('api', friends),
      dialog: () => adapter().onShared(code()),
      inviteFriendsWithInviteIds: () => adapter().onRequest(code()),
    };
    const postMessage = (message: { action: string }) => {
      if (/dialog|invite/.test(message.action)) mood.shown.push(message);
      setTimeout(() => answers[message.action]!(), 0);
    };
    return { webkit: { messageHandlers: { localStorage: {}, facebook: { postMessage } } } };
  },
};
