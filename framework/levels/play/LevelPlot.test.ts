import { beforeEach, expect, test, vi } from 'vitest';
import { createConfig } from '../../core/config/createConfig';
import { missionTypes } from '../../data/missionTypes';
import { makeServices } from '../../data/testing/makeServices';
import { User } from '../../data/User';
import { comicsScene } from '../../flow/comics/lateComicsScene';
import { Forces } from '../../flow/forces/Forces';
import { Metha } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { Episode } from '../episodes/Episode';
import { Episodes } from '../episodes/Episodes';
import type { Level } from '../episodes/Level';
import { Boatswain } from './Boatswain';
import { decideNext } from './decideNext';
import { LevelPlot } from './LevelPlot';
import { comicses, dialogues } from './plotStyles';

let seen: string[];
/** Continues the flow that waits for the player. */
let goOn: () => void;
/** Types of missions that can start. */
let waiting: number[];

const show = (name: string) => (next: () => void) => {
  seen.push(name);
  next();
};

beforeEach(() => {
  makeServices();
  vi.spyOn(console, 'log').mockReturnValue();
  seen = [];
  waiting = [];
  start('gumdrift');
  for (const table of [comicses, dialogues]) for (const key of Object.keys(table)) delete table[key];
});

function start(projectName: string): void {
  quarvel.config = createConfig({ projectName, version: '1' }, 'match3');
  for (const episode of [0, 1])
    bundles[`episode_${episode}`] = { urls: {}, frames: {}, jsons: { levels: 'l' }, levelsAmount: 15, hard: [5] };
  quarvel.metha = new Metha();
  quarvel.metha.gotoMainScene = (next) => show(`map, ${map.changeEpisodeAnimation ? 'old' : 'new'} page`)(next!);
  const open = (name: string) => {
    seen.push(name);
    goOn = quarvel.metha.onceNoWindowsListener!;
  };
  Object.assign(quarvel, {
    forces: new Forces(),
    windows: { open, isActive: () => true },
    missionManager: { getMissionWithIntent: () => undefined, skipNext: () => false, canCreateTypes: () => waiting },
    rewardedAdsManager: { showInterstitial: () => {} },
    scenes: {
      isRegistered: () => false,
      open: (_: string, [comics, next]: [object, () => void]) => show(comics.toString())(next),
    },
    lives: { isEmpty: () => false },
  });
  quarvel.user = new User();
  quarvel.metha.mainObject = { wantsToPlay: show('level'), gamePlayed: () => {} };
  const pages = [0, 1, 2].map((no) =>
    Object.assign(new Episode(no), { animatePass: show(`pass ${no}`), animateOpen: show(`open ${no}`) }),
  );
  const map = Object.assign(new Episodes(), {
    episodes: pages,
    changeEpisodeAnimation: false,
    getCurrentEpisode: () => pages[quarvel.user.episode],
    gotoNextEpisode: (next: () => void) => show('scroll')(next),
  });
  map.reset();
  levels.episodes = map;
  quarvel.plot = new LevelPlot();
}

/** Wins the current level and returns it. */
function win(episode: number, level: number): Level {
  Object.assign(quarvel.user, { episode, level });
  const won = new Episode(episode).getLevel(level);
  quarvel.user.incLevel();
  return Object.assign(won, { wasCurrent: true });
}

const comics = (name: string) => ({ toString: () => name, json: '', stages: [], dialogue: [] });

test('the end of an episode is shown once, on its page, also when a closed page or a rotation interrupts it', () => {
  comicses.finishEpisode = comics('comics');
  const { plot, metha } = quarvel;
  const level = win(0, 14);
  metha.distract({ focus: 'boatswain', action: (next) => plot.GameLeave(next, { level }) });
  expect(seen.splice(0)).toEqual(['comics', 'map, old page', 'FinishEpisodeWindow']);
  metha.distract({ focus: 'restart', action: (next) => new LevelPlot().onStartup(next) });
  expect(seen.splice(0)).toEqual(['comics', 'map, old page', 'FinishEpisodeWindow']);
  metha.distract({ focus: 'turned', action: (next) => plot.showMainScene(next) });
  goOn();
  expect(seen.splice(0)).toEqual([
    'map, old page',
    'FinishEpisodeWindow',
    'pass 0',
    'scroll',
    'open 1',
    'StartEpisodeWindow',
  ]);
  goOn();
  expect(metha.isFocused()).toBe(false);
  metha.display({ focus: 'again', action: (next) => plot.GameLeave(next, { level: win(1, 2) }) });
  expect(seen).toEqual(['map, new page']);
});

test('the comics of an episode that ends within a cup are shown once, after the last round', () => {
  comicses.finishEpisode = comics('comics');
  const { metha, plot } = quarvel;
  const level = win(0, 14);
  const leave = () => metha.distract({ focus: 'boatswain', action: (next) => plot.GameLeave(next, { level }) });
  metha.mainObject.listReturnSteps = () => [show('round')];
  leave();
  expect(seen.splice(0)).toEqual(['round']);
  metha.mainObject.listReturnSteps = (_, goBack) => [goBack];
  leave();
  expect(seen).toEqual(['comics', 'map, old page', 'FinishEpisodeWindow']);
});

test.each([
  { projectName: 'gumdrift', first: ['map, new page', 'open 0', 'StartEpisodeWindow'] },
  { projectName: 'gumdrift', story: true, first: ['begin', 'level'] },
  { projectName: 'glyphwater', first: ['level'] },
  { projectName: 'glyphwater', hasNoLives: true, first: ['map, new page'] },
  { projectName: 'candlewick', story: true, first: ['begin', 'map, new page'] },
])('a new player of $projectName first sees $first', ({ projectName, story, hasNoLives = false, first }) => {
  start(projectName);
  quarvel.lives.isEmpty = () => hasNoLives;
  if (story) comicses.begin = comics('begin');
  const scenes = { begin: comicsScene, level: { BUNDLES: [] }, map: { BUNDLES: [] } };
  Object.assign(levels, { gameScene: scenes.level });
  Object.assign(quarvel.metha, { mainScene: scenes.map });
  const [name] = first[0]!.split(',') as [keyof typeof scenes];
  expect(quarvel.plot.getFirstScene().scene).toBe(scenes[name]);
  quarvel.metha.distract({ focus: 'start', action: (next) => quarvel.plot.onStartup(next) });
  expect(seen).toEqual(first);
});

test('the victory window starts the next level, unless the map has something to show or the level was a replay', () => {
  dialogues.finishLevel3 = { dialogue: [] };
  const { EXIT_INTENT, NEXT_INTENT, REPLAY_INTENT } = Boatswain;
  const decide = (level: number) => decideNext(win(0, level));
  // The levels before a dialogue, a hard level and the end of the episode.
  expect([0, 2, 4, 14].map(decide)).toEqual([NEXT_INTENT, EXIT_INTENT, EXIT_INTENT, EXIT_INTENT]);
  expect(decideNext(new Episode(0).getLevel(0))).toBe(REPLAY_INTENT);
  waiting = [missionTypes.TYPE_LETTER];
  expect(decide(0)).toBe(EXIT_INTENT);
  waiting = [];
  quarvel.metha.mainObject.awaitsPlayer = () => true;
  expect(decide(0)).toBe(EXIT_INTENT);
});

test.each([
  { lives: 'lives', hasNoLives: false, next: ['level'] },
  { lives: 'no lives', hasNoLives: true, next: ['map, new page', 'LivesShopWindow'] },
])('after a victory, a player with $lives goes on to $next', ({ hasNoLives, next }) => {
  quarvel.lives.isEmpty = () => hasNoLives;
  quarvel.metha.distract({ focus: 'boatswain', action: new Boatswain(win(0, 1)).PLAY_NEXT });
  expect(seen).toEqual(next);
});
