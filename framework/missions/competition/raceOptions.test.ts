import { beforeEach, expect, test, vi } from 'vitest';
import { DataLoader } from '../../data/DataLoader';
import { makeServices } from '../../data/testing/makeServices';
import { quarvel } from '../../quarvel';
import { Competition } from './Competition';
import { CompetitionStatistics, type WordGame } from './CompetitionStatistics';
import { optionsForKnockoutGame, optionsForTournament } from './raceOptions';

const people = ['Ann', 'Ben', 'Cem'].map((name) => ({ id: name, name }));

beforeEach(() => {
  makeServices();
  Object.assign(quarvel, {
    user: { id: 'me', episode: 0 },
    friends: { getPlayer: () => ({ name: 'You' }) },
    competitionPlayers: { onAvailableListeners: {}, getAmount: () => 0, listPlayers: () => people },
    competitionStatistics: new CompetitionStatistics(),
  });
});

test("word games update the player's measured speed, and improbable times are ignored", () => {
  quarvel.config.type = 'board';
  const statistics = quarvel.competitionStatistics;
  const play = (keys: number, seconds: number) => {
    const game = { timer: { getTime: () => seconds * 10_000 }, countWords: () => 10, countKeys: () => keys };
    const played = { ...game, onChangeOutcomeListeners: {} } as unknown as WordGame;
    statistics.onGameStarted(played);
    played.onChangeOutcomeListeners.competitionStatistics!(1);
  };
  // The second time is an interruption, and the third keypad doesn't exist.
  for (const [keys, seconds] of [
    [4, 45],
    [4, 20],
    [12, 30],
  ] as const)
    play(keys, seconds);
  expect([
    statistics.getBoardGameWordOpenByKeypadLengthTime(2),
    statistics.getBoardGameWordOpenByKeypadLengthTime(12),
    statistics.getInfo(),
  ]).toEqual([9, 50, { brd_l4: 9 }]);
  statistics.updateInfo({ brd_l4: 0, brd_l9: 60, other: 1 }, true);
  DataLoader.processSaveQueue();
  expect(new CompetitionStatistics().getInfo()).toEqual({ brd_l9: 60 });
});

test('a tournament has three opponents, which stay the same when the level is continued', () => {
  const race = { level: 7, keys: 4, items: 12 };
  const tournament = new Competition(optionsForTournament(race, true)!);
  expect(
    tournament
      .listOpponents()
      .map(({ force }) => force)
      .sort(),
  ).toEqual([0.5, 0.8, 1.1]);
  tournament.start();
  vi.advanceTimersByTime(60_000);
  tournament.stop();
  const again = new Competition(optionsForTournament(race, false)!);
  expect(again.listOpponents()).toEqual(tournament.listOpponents());
  const lose = vi.fn();
  again.onLoseListener = lose;
  for (const opponent of again.listOpponents()) again.update(opponent, race.items);
  expect(lose).not.toHaveBeenCalled();
  expect(optionsForTournament({ ...race, level: 8 }, false)).toBeUndefined();
  quarvel.competitionPlayers.listPlayers = () => [];
  expect(optionsForTournament(race, true)).toBeUndefined();
});

test("a knockout is lost when the opponent has solved everything, and it isn't stored", () => {
  const race = { items: 5, round: 3, opponent: people[0]!, difficulty: 'veryDifficult' } as const;
  const knockout = new Competition(optionsForKnockoutGame(race));
  const lose = vi.fn();
  knockout.onLoseListener = lose;
  knockout.start();
  vi.advanceTimersByTime(3_600_000);
  knockout.stop();
  expect([knockout.listOpponents()[0]!.amount, lose.mock.calls.length, knockout.calcPlace()]).toEqual([5, 1, 1]);
  expect(Competition.loadSaved('knockout')).toBeUndefined();
});
