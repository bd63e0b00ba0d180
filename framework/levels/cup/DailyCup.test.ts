import { beforeEach, expect, test, vi } from 'vitest';
import { CupServer } from '../../../tests/support/CupServer';
import { GameServer, type Trouble } from '../../../tests/support/GameServer';
import { ONE_DAY, ONE_HOUR, ONE_MINUTE, ONE_SECOND } from '../../core/time/durations';
import { DataLoader } from '../../data/DataLoader';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { Payments } from '../../store/Payments';
import { makeStore } from '../../store/testing/makeStore';
import { DailyCup } from './DailyCup';

const storage = new FakeStorage();
let server: GameServer;
let cups: CupServer;
let trouble: Trouble | undefined;
/** Reload timer of the open page. */
let reloadTimer: ReturnType<typeof setInterval> | undefined;
let opened: ReturnType<typeof makeStore>['rewards'];

function closePage(): void {
  clearInterval(reloadTimer);
  DataLoader.processSaveQueue();
}

/** Opens the page of a word game whose player has reached the cup. */
function openPage(): DailyCup {
  clearInterval(reloadTimer);
  const store = makeStore(() => new Payments() as never, storage);
  opened = store.rewards;
  Object.assign(quarvel.config, { type: 'board', name: 'spellbrook' });
  quarvel.flags.norest = false;
  const send =
    (method: string) =>
    (path: string, ...rest: unknown[]) => {
      const [body, onSuccess, onError] = method === 'GET' ? [undefined, ...rest] : rest;
      const answer = server.take({ method, path, body }, trouble);
      if (answer?.status === 200) (onSuccess as (answer: unknown) => void)(JSON.parse(answer.text));
      else (onError as (failure: unknown) => void)({ status: 0 });
    };
  Object.assign(quarvel, {
    environment: { isMainScene: () => true },
    friends: { getPlayer: () => ({ name: 'You' }), playerInfoChangedListeners: {} },
    restClient: { get: send('GET'), post: send('POST') },
    dailyCupLeadersWindowTable: { resetResults: () => {} },
  });
  Object.assign(quarvel.user, { episode: 5, registered: Date.now() - 8 * ONE_DAY });
  quarvel.metha.focus = false;
  Object.assign(quarvel.windows, { isActive: () => true });
  const setTimer = vi.spyOn(globalThis, 'setInterval');
  const cup = new DailyCup(DailyCup.TYPE_DAILY);
  reloadTimer = setTimer.mock.results.at(-1)!.value;
  setTimer.mockRestore();
  return cup;
}

/** Closes the open reward window as a player would. */
function takePrize(): void {
  const { onTaken, callback } = opened.pop()!;
  onTaken();
  callback?.();
  DataLoader.processSaveQueue();
  quarvel.metha.onceNoWindowsListener?.();
}

const describe = ({ players }: DailyCup) => players.map(({ name, amount, place }) => `${place} ${name} ${amount}`);

beforeEach(() => {
  storage.clear();
  trouble = undefined;
  makeStore(() => new Payments() as never, storage);
  server = new GameServer();
  cups = new CupServer(server, { duration: ONE_HOUR, opponents: [5, 2, 0] });
  for (let episode = 0; episode < 8; episode++) bundles[`episode_${episode}`] = { jsons: { levels: '-' } } as never;
});

test('a cup that ends while the player is away pays its prize once, despite failed requests and closed pages', () => {
  const first = openPage();
  for (let level = 0; level < 3; level++) first.addAmount(1);
  expect(describe(first)).toEqual(['1 Ann 0 5', '2 You 3', '3 Ann 1 2', '4 Ann 2 0']);
  expect(Object.values(cups.stars[1]!)).toEqual([3]);
  closePage();

  trouble = 'is gone';
  vi.advanceTimersByTime(2 * ONE_HOUR);
  const second = openPage();
  expect([second.noConnection, second.stillCanPlay(), second.isFinished(), opened.length]).toEqual([
    true,
    false,
    false,
    0,
  ]);
  trouble = undefined;
  vi.advanceTimersByTime(ONE_MINUTE);
  expect([second.noConnection, opened]).toMatchObject([false, [{ reward: { gold: 250 }, place: 2, id: 1 }]]);
  DataLoader.processSaveQueue();

  // The page was closed before the prize was taken.
  const third = openPage();
  expect(opened).toEqual([]);
  third.giveReward();
  trouble = 'refuses';
  takePrize();
  expect([third.isActive(), third.calcRewardPlace()]).toEqual([false, undefined]);

  const fourth = openPage();
  trouble = undefined;
  vi.advanceTimersByTime(ONE_MINUTE);
  expect([fourth.id, fourth.stars, fourth.level, fourth.stillCanPlay(), opened]).toEqual([3, 0, 0, true, []]);
});

test('a cup without a prize is finished as soon as its time is up, and waits until the player starts the next', () => {
  const cup = openPage();
  vi.advanceTimersByTime(ONE_HOUR + 5 * ONE_SECOND);
  expect([cup.isFinished(), cup.calcRewardPlace(), opened]).toEqual([true, undefined, []]);
  cup.restart();
  expect([cup.id, cup.isFinished()]).toEqual([2, false]);
});

test('all players get the same levels, and with equal stars the player is below the opponent', () => {
  const cup = openPage();
  const { episodeNo, levelNo, type } = cup.createEpisode();
  expect([type, Number(episodeNo) >= 5]).toEqual(['dailycup', true]);
  expect(openPage().createEpisode()).toMatchObject({ episodeNo, levelNo });
  cup.addAmount(2);
  expect(cup.players.find(({ player }) => player)?.place).toBe(3);
});

test('a damaged response counts as a lost connection', () => {
  server.answers.dailycup = () => ({ id: 'x', players: 7 });
  const cup = openPage();
  expect([cup.noConnection, cup.isActive()]).toEqual([true, false]);
});
