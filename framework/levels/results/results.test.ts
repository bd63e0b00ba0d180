import { beforeEach, expect, test, vi } from 'vitest';
import { DataLoader } from '../../data/DataLoader';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { makeServices } from '../../data/testing/makeServices';
import { Metha } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { Episode } from '../episodes/Episode';
import { FriendsScores } from './FriendsScores';
import { LevelResults } from './LevelResults';

let storage: FakeStorage;
const friends: Record<string, { id: string; name: string }> = {};
/** The server's response to a request for friends' scores; undefined for a failure. */
let answer: unknown;
const get = vi.fn((_path: string, onSuccess: (answer: unknown) => void, onFailure: (error: string) => void) =>
  answer ? onSuccess(answer) : onFailure('offline'),
);

/** Opens the player's device, or another one with a storage of its own. */
function open(own = storage, episode = 3): LevelResults {
  DataLoader.processSaveQueue();
  makeServices(own);
  Object.assign(quarvel.config, { results: true });
  Object.assign(quarvel, {
    metha: new Metha(),
    user: { episode },
    restClient: { get },
    friends: {
      listIds: () => Object.keys(friends),
      listFriends: () => Object.values(friends),
      getById: (id: string) => friends[id],
      inApp: (id: string) => id in friends,
      haveData: () => true,
      getPlayer: () => ({ id: 'me', name: 'You' }),
    },
  });
  levels.episodes = { getAmountEpisodes: () => 9 } as never;
  quarvel.userresult = new LevelResults();
  return quarvel.userresult as LevelResults;
}

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  get.mockClear();
  storage = new FakeStorage();
  for (const id of Object.keys(friends)) delete friends[id];
});

test('the best score and the most stars of a level are kept for the three latest episodes, and synchronised', () => {
  const results = open();
  for (const episode of [0, 1, 2, 3]) results.updateLevel(episode, 14, { score: 100 + episode, stars: 2 });
  results.updateLevel(3, 14, { score: 50, stars: 3 });
  const read = (from: LevelResults) =>
    [0, 1, 2, 3].map((no) => [from.getScoresForLevel(no, 14), from.getStarsForLevel(no, 14)]);
  const kept = [
    [0, 0],
    [101, 2],
    [102, 2],
    [103, 3],
  ];
  expect(read(results)).toEqual(kept);
  expect(read(open())).toEqual(kept);
  const sent = results.getInfo();
  const other = open(new FakeStorage());
  other.updateLevel(3, 14, { score: 900, stars: 1 });
  vi.mocked(quarvel.synchronizer.addUpdateTask).mockClear();
  other.updateInfo(sent);
  other.updateInfo([{ episode: 3, scores: '{', stars: '5' }, null]);
  expect(read(other)).toEqual([...kept.slice(0, 3), [900, 3]]);
  expect(quarvel.synchronizer.addUpdateTask).not.toHaveBeenCalled();
});

test("the four best results contain the player's, before a friend with the same score", () => {
  open();
  for (const id of 'abcd') friends[id] = { id, name: id };
  const episode = new Episode(3, 0);
  const level = episode.getLevel(0);
  answer = [...'abcdx'].map((userId, index) => ({ userId, scores: JSON.stringify([50 - 10 * index]) }));
  const scores = new FriendsScores(episode);
  const list = () => scores.listTop4(level, true).map(({ id, score }) => `${id} ${score}`);
  expect(list()).toEqual(['a 50', 'b 40', 'c 30', 'me 0']);
  quarvel.userresult.updateLevel(3, 0, { score: 40, stars: 1 });
  expect(list()).toEqual(['a 50', 'me 40', 'b 40', 'c 30']);
  scores.destructor();
});

test('scores are requested again after a failure, and when they are outdated', () => {
  open();
  friends.a = { id: 'a', name: 'a' };
  answer = undefined;
  const scores = new FriendsScores(new Episode(3, 0));
  answer = [];
  scores.reload();
  scores.reload();
  expect(get).toHaveBeenCalledTimes(2);
  vi.advanceTimersByTime(62 * 60_000);
  expect(get).toHaveBeenCalledTimes(3);
  scores.destructor();
});
