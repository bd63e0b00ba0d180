import { expect, test, vi } from 'vitest';
import { director } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { startToolkit } from '../../../ui/testing/startToolkit';
import { episodeViewStyle } from '../episodeViewStyle';
import type { HoseEpisode } from '../HoseEpisode';
import { EpisodeBackground } from './EpisodeBackground';

const LONG = 60_000;

test('a page gets its land when the connection returns', async () => {
  director.pause();
  const scene = await startToolkit({ width: 1000, height: 1334, bundles: ['battle'] });
  episodeViewStyle.lands = ['battle'];
  const load = vi.spyOn(quarvel.bundleLoader, 'loadBundle');
  load.mockImplementationOnce((_name, { onFailure } = {}) => onFailure?.({ status: 0 } as never));
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const episode = { episodeNo: 0, getBundle: () => {}, getExternalBundle: () => {}, isComingSoon: () => false };
  const background = new EpisodeBackground(episode as unknown as HoseEpisode);
  scene.scene.addChild(background);
  expect(background.children).toHaveLength(0);
  vi.advanceTimersByTime(LONG);
  expect(background.children).toHaveLength(1);
  vi.useRealTimers();
});
