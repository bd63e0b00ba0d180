import type { FakeSdk, Mood } from './FakeSdk';

const person = (id: string) => ({
  getId: () => id,
  getDisplayName: () => 'Ann',
  getField: (name: string) => (name === 'hasApp' ? 'true' : `https://pictures/profile/${id}.png`),
});
const data: Record<string, unknown> = {
  viewer: person('1'),
  friends: { asArray: () => [person('2')] },
};

/** The part that is common to all portals with this API. */
function createOpenSocial(mood: Mood) {
  const answer = (value: unknown) => {
    const item = { hadError: () => mood.refuses, getData: () => value };
    return { ...item, get: () => item };
  };
  const show = (callback: (answer: object) => void, ...shown: unknown[]) => {
    mood.shown.push(shown);
    callback(answer({ recipientIds: ['2'] }));
  };
  return {
    IdSpec: { PersonId: { VIEWER: 'VIEWER' } },
    newIdSpec: (people: object) => people,
    newDataRequest() {
      let wanted = '';
      return {
        newFetchPersonRequest: () => 'viewer',
        newFetchPeopleRequest: () => 'friends',
        add: (request: string) => {
          wanted = request;
        },
        send: (callback: (answer: object) => void) => callback(answer(data[wanted])),
      };
    },
    newMessage: (body: string, fields: object) => ({ body, ...fields }),
    newMediaItem: (_type: string, url: string) => url,
    newActivity: (fields: object) => fields,
    requestSendMessage: (to: unknown, message: object, callback: (answer: object) => void) =>
      show(callback, to, message),
    requestCreateActivity: (activity: object, _priority: string, callback: (answer: object) => void) =>
      show(callback, activity),
  };
}

export const fakeNk: FakeSdk = {
  source: 'nk',
  isInPage: true,
  player: { id: '1', token: 'NK' },
  friends: ['2'],
  shown: [
    [['2'], { body: 'Help!', title: 'Play', type: 'notification' }],
    [{ title: 'Play', mediaItems: ['https://files/share.png'] }],
  ],
  createGlobals: (mood) => ({ opensocial: createOpenSocial(mood) }),
};

export const fakeMobage: FakeSdk = {
  source: 'mbga',
  isInPage: true,
  player: { id: '1', token: 'mbga' },
  friends: ['2'],
  shown: [
    ['2', { body: 'Help!', title: 'Play' }],
    [{ title: 'Play', body: 'Come!', mediaItems: ['https://files/share.png'] }],
  ],
  createGlobals(mood) {
    const opensocial = createOpenSocial(mood);
    const mbga = {
      newCreateDiary: (fields: object) => fields,
      requestCreateDiary: (diary: object, callback: (answer: object) => void) =>
        opensocial.requestCreateActivity(diary, '', callback),
    };
    return { opensocial, mbga, gadgets: { window: { adjustHeight: () => {} } } };
  },
};
