import { beforeEach, expect, test, vi } from 'vitest';
import { createConfig } from '../../core/config/createConfig';
import { makeServices } from '../../data/testing/makeServices';
import { User } from '../../data/User';
import { Metha } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { Progress } from '../Progress';
import { HoseEpisode } from './HoseEpisode';
import { HoseEpisodes } from './HoseEpisodes';

const AMOUNT = 6;
/** Callbacks of bundles that are loading. */
let loads: Record<string, () => void>;
/** Reports for loading bundles that the server doesn't have them. */
let misses: Record<string, () => void>;
let episodes: HoseEpisodes;
let friends: { id: string; episode: number; level: number }[];

beforeEach(() => {
  makeServices();
  vi.spyOn(console, 'log').mockReturnValue();
  for (const name of Object.keys(bundles)) delete bundles[name];
  for (let episode = 0; episode < AMOUNT; episode++)
    bundles[`episode_${episode}`] = { urls: {}, frames: {}, jsons: { levels: 'l' }, levelsAmount: 15 };
  loads = {};
  misses = {};
  friends = [];
  quarvel.config = createConfig({ projectName: 'gumdrift', version: '1' }, 'match3');
  quarvel.metha = new Metha();
  Object.assign(quarvel, {
    friends: { addFriendsUpdatedListener: () => {}, haveData: () => false },
    bundleLoader: {
      loadBundle: (name: string, { onSuccess, onFailure }: Record<string, (error?: object) => void>) => {
        loads[name] = onSuccess!;
        misses[name] = () => onFailure!({ status: 404 });
      },
      addBlockWindow: () => () => {},
      deleteBundle: (name: string) => delete loads[name],
    },
  });
  quarvel.user = new User();
  levels.progress = Object.assign(new Progress(), {
    listByEpisode: (episode: number) => friends.filter((friend) => friend.episode === episode),
  });
  episodes = new HoseEpisodes();
  levels.episodes = episodes;
  episodes.reset();
});

test.each([
  { page: 0, held: [0, 1, 2], loading: ['0', '1', '2'] },
  { page: 3, held: [2, 3, 4, 5], loading: ['2', '3', '4'] },
  { page: 99, held: [5, 6], loading: ['coming_soon'] },
])('turning from page 2 to $page keeps the episodes around it and releases the others', ({ page, held, loading }) => {
  episodes.setCurrentEpisode(2);
  episodes.setCurrentEpisode(page);
  expect(episodes.listEpisodes().map(({ episodeNo }) => episodeNo)).toEqual(held);
  expect(Object.keys(loads).sort()).toEqual(loading.map((episode) => `episode_${episode}`));
});

test('pages end at the first episode and behind the last one', () => {
  episodes.setCurrentEpisode(0);
  expect([episodes.prevEpisode(), episodes.currentEpisode]).toEqual([false, 0]);
  episodes.setCurrentEpisode(AMOUNT);
  episodes.nextEpisode();
  expect(episodes.currentEpisode).toBe(AMOUNT);
});

test.each([
  { arrival: 1000, seen: ['loaded 1000', 'external 1000'] },
  { arrival: 5000, seen: ['loaded 3000', 'external 5000'] },
])('large images that arrive after $arrival ms delay an episode by 3 seconds at most', ({ arrival, seen }) => {
  bundles.episode_0_external = { urls: {}, frames: {}, jsons: {} };
  const episode = new HoseEpisode(0);
  const start = Date.now();
  const log: string[] = [];
  episode.onLoadListener = () => log.push(`loaded ${Date.now() - start}`);
  episode.onExternalLoadListener = () => log.push(`external ${Date.now() - start}`);
  episode.loadData();
  loads.episode_0!();
  vi.advanceTimersByTime(arrival);
  loads.episode_0_external!();
  vi.advanceTimersByTime(10_000);
  expect(log).toEqual(seen);
});

test('a level that waits for its episode opens when the large images are missing', () => {
  bundles.episode_0_external = { urls: {}, frames: {}, jsons: {} };
  const episode = new HoseEpisode(0);
  const open = vi.fn();
  episode.loadData();
  episode.whenLoaded(open);
  misses.episode_0_external!();
  loads.episode_0!();
  expect(open).toHaveBeenCalledOnce();
});

test('friends stand on the levels that they have reached', () => {
  const listPlayers = () =>
    episodes.episodes[1]!.levels.flatMap(({ players }, level) => players.map((id) => id + level));
  const place = (...reached: [id: string, episode: number, level: number][]) => {
    friends = reached.map(([id, episode, level]) => ({ id, episode, level }));
    levels.progress.onUpdated();
  };
  episodes.setCurrentEpisode(1);
  place(['a', 1, 2], ['b', 1, 2], ['c', 1, 40]);
  expect(listPlayers()).toEqual(['a2', 'b2']);
  place(['a', 1, 3], ['b', 2, 0]);
  expect(listPlayers()).toEqual(['a3']);
});

test('in games that store results, only the levels of the latest three episodes can be played', () => {
  Object.assign(quarvel.user, { episode: 4, level: 2 });
  const canPlay = () => [1, 2, 4, 5].map((episode) => new HoseEpisode(episode).getLevel(0).isClickable());
  expect(canPlay()).toEqual([false, true, true, false]);
  quarvel.config.results = false;
  expect(canPlay()).toEqual([true, true, true, false]);
});

test('a player who has passed everything gets another known level after each victory', () => {
  const { user } = quarvel;
  Object.assign(user, { episode: AMOUNT, level: 0 });
  const first = user.getCurrentLevel();
  expect(first.episodeNo).toBe(AMOUNT - 1);
  expect(episodes.getActiveEpisode().getLevel(first.levelNo).isCurrentLevel()).toBe(true);
  user.incLevel();
  expect([user.episode, user.progress]).toEqual([AMOUNT, 1]);
  expect(user.getCurrentLevel()).not.toEqual(first);
});
