import { beforeEach, expect, test, vi } from 'vitest';
import { parseInterval } from '../../core/time/parseInterval';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { missionTypes } from '../../data/missionTypes';
import { makeServices } from '../../data/testing/makeServices';
import { quarvel } from '../../quarvel';
import { Competition } from './Competition';
import { CompetitionPlayers } from './CompetitionPlayers';

const HOUR = parseInterval('1 hour');

let answer: (profiles: unknown) => void;

beforeEach(() => {
  const services = makeServices();
  services.restClient.get.mockImplementation((_path, onSuccess) => {
    answer = onSuccess;
  });
  Object.assign(quarvel, {
    user: { id: 'me', episode: 0 },
    friends: { getPlayer: () => ({ name: 'You' }) },
    competitionPlayers: new CompetitionPlayers(),
  });
});

function open({
  playerResult = 0,
  start = Date.now(),
  type = missionTypes.TYPE_ENERGY_FEAST as number,
} = {}): Competition {
  const algo = { start, finish: start + 72 * HOUR, step: [3, 5, 10], forceCoef: 0.45, noPlayerEpisodeCoef: true };
  const competition = new Competition({ type, amount: 25, playerResult, algo });
  competition.start();
  return competition;
}

const amountsOf = (competition: Competition) => competition.listOpponents().map(({ amount }) => amount);

test('opponents gain points while the game is closed, until the event ends', () => {
  const start = Date.now();
  const first = open();
  vi.advanceTimersByTime(HOUR);
  const before = amountsOf(first);
  expect(before.some((amount) => amount > 0)).toBe(true);
  first.stop();
  vi.advanceTimersByTime(20 * HOUR);
  expect(amountsOf(first)).toEqual(before);
  const later = open({ start, playerResult: 1_000_000 });
  expect(amountsOf(later).every((amount, index) => amount >= before[index]!)).toBe(true);
  expect(amountsOf(later)).not.toEqual(before);
  expect(later.calcPlace()).toBe(0);
  vi.advanceTimersByTime(72 * HOUR);
  const end = amountsOf(later);
  vi.advanceTimersByTime(HOUR);
  expect(amountsOf(later)).toEqual(end);
  later.stop();
});

test('with equal amounts, the competitor who reached it first is ahead, and the player leads at the start', () => {
  const competition = open();
  competition.stop();
  expect(competition.calcPlace()).toBe(0);
  const rival = competition.listOpponents()[0]!;
  competition.update(rival, 5);
  vi.advanceTimersByTime(1);
  competition.updatePlayerAmount(5);
  expect(competition.calcPlace()).toBe(1);
});

test("the player's row follows a change of language", () => {
  const competition = open();
  competition.save();
  competition.stop();
  quarvel.friends.getPlayer = () => ({ id: 'me', name: 'Du', self: true });
  for (const table of [competition, open()]) expect(table.getResults().find(({ player }) => player)?.name).toBe('Du');
});

test('opponents that an old version stored without the type of the tournament take part once', () => {
  const amounts = () =>
    open({ type: missionTypes.TYPE_COMBO })
      .listOpponents()
      .map(({ amount }) => amount);
  const results = [{ id: 1, name: 'Ann', amount: 7, force: 0 }];
  DataLoader.save(DataLoaderTypes.COMPETITION, { results });
  expect([amounts(), amounts()]).toEqual([[7], [7]]);
  Competition.cleanSaved(missionTypes.TYPE_COMBO);
  expect(amounts()).toHaveLength(25);
});

test("opponents get the profiles of real players as they arrive, never the player's own", () => {
  const people = Array.from({ length: 20 }, (_, id) => ({ id, name: `Ann ${id}`, avatar: 'a.png' }));
  const competition = open();
  const countNobodies = () => competition.listOpponents().filter(({ fake }) => fake).length;
  expect(countNobodies()).toBe(25);
  answer([{ id: 'me', name: 'I' }, { id: 'x', name: '' }, 'broken', ...people]);
  expect([countNobodies(), quarvel.competitionPlayers.getAmount()]).toEqual([5, 0]);
  answer(people);
  expect([countNobodies(), quarvel.competitionPlayers.getAmount()]).toEqual([0, 15]);
  competition.stop();
  expect(open().listOpponents()).toEqual(competition.listOpponents());
});
