import { afterEach, expect, test, vi } from 'vitest';
import { createConfig } from '../../core/config/createConfig';
import { makeServices } from '../../data/testing/makeServices';
import { User } from '../../data/User';
import { Metha } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { BoostersBefore } from '../boosters/BoostersBefore';
import { FakeEpisodes } from '../episodes/FakeEpisodes';
import { Level } from '../episodes/Level';
import type { Building } from '../map/views/WorldMap';
import { startNextLevel } from './methaFlows';

afterEach(() => void vi.restoreAllMocks());

test.each([
  { level: 0, hasBoosters: true, playNext: false, seen: ['level 0'] },
  { level: 3, hasBoosters: true, playNext: false, seen: ['LevelStartWindow'] },
  { level: 3, hasBoosters: true, playNext: true, seen: ['main scene', 'LevelStartWindow'] },
  { level: 3, hasBoosters: false, playNext: true, seen: ['level 3'] },
])('before level $level (boosters: $hasBoosters, after a victory: $playNext) comes $seen', (given) => {
  makeServices();
  const seen: string[] = [];
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(BoostersBefore, 'isAvailable').mockReturnValue(given.hasBoosters);
  vi.spyOn(Level.prototype, 'play').mockImplementation(function (this: Level) {
    seen.push(`level ${this.levelNo}`);
  });
  levels.episodes = new FakeEpisodes();
  quarvel.config = createConfig({ projectName: 'candlewick', version: '1' }, 'match3');
  quarvel.metha = new Metha();
  quarvel.user = Object.assign(new User(), { level: given.level, isPassedAll: () => false });
  const leave = (next: () => void) => {
    seen.push('main scene');
    next();
  };
  const windows = { isRegistered: () => true, open: (name: string) => seen.push(name), isActive: () => true };
  Object.assign(quarvel, { plot: { GameLeave: leave }, windows });
  quarvel.metha.distract({ focus: 'play', action: (next) => startNextLevel(next, { playNext: given.playNext }) });
  expect(seen).toEqual(given.seen);
});

test('the second attempt for a building plays the same level', () => {
  makeServices();
  levels.episodes = Object.assign(new FakeEpisodes(), { getAmountEpisodes: () => 9 });
  quarvel.config = createConfig({ projectName: 'candlewick', version: '1' }, 'match3');
  const chosen = [
    { episode: 2, level: 5 },
    { episode: 2, level: 6 },
  ];
  const played: unknown[] = [];
  const showWindow = (_name: string, options: { level: Level }) => () => played.push(options.level.levelNo);
  const metha = Object.assign(new Metha(), { mainObject: { chooseNextLevel: () => chosen.shift() }, showWindow });
  Object.assign(quarvel, { metha, user: new User() });
  const building = {} as Building;
  for (let attempt = 0; attempt < 2; attempt++) startNextLevel(() => {}, { building });
  expect(played).toEqual([5, 5]);
});
