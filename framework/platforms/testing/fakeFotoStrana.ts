import { type FakeSdk, type Mood, reportTwice } from './FakeSdk';

export const fakeFotoStrana: FakeSdk = {
  source: 'fotostrana',
  harmless: 'all',
  build: { fotostrana: { appId: '5', privateKey: 'key', sdk: 'https://portal' } },
  query: `?viewerId=1&authKey=secret&fsapi=${encodeURIComponent('https://portal/sdk.js')}`,
  player: { id: 'FS_1', token: 'FS_secret' },
  friends: ['FS_2'],
  shown: [
    ['sendMessageAndInvite', { message: 'Help!', customIds: '2' }],
    ['postUserEventOnWall', { title: 'Play', text: 'Come!', imgUrl: 'https://files/share.png' }],
  ],
  createGlobals(mood: Mood) {
    const answer = (method: string, { userIds = '' }: { userIds?: string }) =>
      method === 'User.getProfiles'
        ? Object.fromEntries(
            userIds.split(',').map((id) => [id, { user_id: id, user_name: 'Ann', user_lastname: 'Lee' }]),
          )
        : ['2'];
    class Client {
      init(): void {}
      api(method: string, parameters: object, callback: (answer: object) => void): void {
        callback(mood.refuses ? { error: 7 } : { response: answer(method, parameters) });
      }
      event(name: string, callback: (answer: object) => void, parameters: object): void {
        mood.shown.push([name, parameters]);
        reportTwice(() => callback(mood.refuses ? {} : { messSent: 1, result: 'success' }));
      }
    }
    return { fsapi: Client };
  },
};
