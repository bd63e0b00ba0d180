import { expect } from 'vitest';
import type { FakeSdk, Mood } from './FakeSdk';

const createPlayer = (id: string) => ({ getID: () => id, getName: () => 'Ann', getPhoto: () => '' });

export const fakeInstant: FakeSdk = {
  source: 'instant',
  build: { instant: { appId: '5', sdk: 'https://instant/sdk.js' } },
  player: { id: '1', token: 'instant' },
  friends: ['2'],
  shown: [
    ['createAsync', '2'],
    ['updateAsync', expect.objectContaining({ template: 'request', text: { default: 'Help!' } })],
    ['shareAsync', expect.objectContaining({ text: 'Come!', image: expect.stringContaining('data:') })],
  ],
  createGlobals(mood: Mood) {
    const answer = async <T>(value: T) => {
      if (mood.refuses) throw new Error('no');
      return value;
    };
    const show = (name: string) => (options: unknown) => {
      mood.shown.push([name, options]);
      return answer(undefined);
    };
    const FBInstant = {
      initializeAsync: () => answer(undefined),
      getPlatform: () => 'ANDROID',
      getEntryPointData: () => null,
      updateAsync: show('updateAsync'),
      shareAsync: show('shareAsync'),
      context: { createAsync: show('createAsync') },
      player: { ...createPlayer('1'), getConnectedPlayersAsync: () => answer([createPlayer('2')]) },
    };
    return { FBInstant };
  },
};
