import { quarvel } from '../../quarvel';
import { type FakeSdk, type Mood, reportTwice } from './FakeSdk';

const users = { 1: { uid: 1, name: 'Ann', surname: 'Lee' } };
const answers: Record<string, object> = {
  authorize: { apikey: 'secret', uid: 1, users },
  userdata: { users },
  app_friends: { total: 1, users: { 2: { uid: 2, name: 'Bea', surname: 'Lee' } } },
};

export const fakeDraugiem: FakeSdk = {
  source: 'draugiem',
  build: { draugiem: { appId: 'game', sdk: 'https://draugiem/sdk.js' } },
  query: '?dr_auth_code=once',
  player: { id: '1', token: 'DRG_secret' },
  friends: ['2'],
  shown: [
    ['2', 'Play', 'Help!\nhttps://draugiem/game'],
    ['Play', 'https://draugiem/game', '', 'Come!'],
  ],
  createGlobals(mood: Mood) {
    let isCodeSpent = false;
    const answer = (action: string) => {
      if (mood.refuses) return { error: { code: 1 } };
      if (action !== 'authorize') return answers[action]!;
      if (isCodeSpent) return { error: { code: 106 } };
      isCodeSpent = true;
      return answers.authorize!;
    };
    const post = (_path: string, { action }: { action: string }, onSuccess: (answer: object) => void) => {
      if (!mood.isSilent) onSuccess(answer(action));
    };
    quarvel.restClient.post = post as typeof quarvel.restClient.post;
    const show = (...values: unknown[]) => {
      const callback = values.pop() as (isSent: boolean) => void;
      mood.shown.push(values);
      reportTwice(() => callback(!mood.refuses));
    };
    return { draugiemSendMessage: show, draugiemSay: show };
  },
};
