/*
 * Plays the mine game without its view and compares what the callbacks report with the hidden
 * field and with the reward of the visit. That reward is checked in two places:
 * `Game.currentMiniGame` in memory and the stored visit that counts after the page was closed.
 * `play` sets up the recording for a game, and the tests then act through its public methods.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { DataLoader } from '../../../framework/data/DataLoader';
import { DataLoaderTypes } from '../../../framework/data/DataLoaderTypes';
import { makeServices } from '../../../framework/data/testing/makeServices';
import { quarvel } from '../../../framework/quarvel';
import { Game, type MiniGameVisit } from '../../model/Game';
import { miniGameVisit } from '../../model/miniGameVisit';
import { type Content, HEIGHT, type Place, WIDTH } from './MineField';
import { type Finds, MineSweeper } from './MineSweeper';

/**
 * Lists all rocks row by row: index 11 is column 3 of row 1.
 */
const places: Place[] = Array.from({ length: WIDTH * HEIGHT }, (_, i) => ({
  col: i % WIDTH,
  row: Math.floor(i / WIDTH),
}));

beforeEach(() => {
  makeServices();
  // A new mock for each test starts the count of daily progress at zero.
  Object.assign(quarvel, {
    dailyTasks: { addProgress: vi.fn() },
    playSession: { set: () => {} },
    audio: { fadeOut: () => {} },
  });
  Game.currentMiniGame = { x: 3, y: 4 };
});

/** Creates a game, records what its view would show, and gives access to the hidden contents. */
function play() {
  const game = new MineSweeper();
  const numbers = new Map<string, number>();
  const found: Finds = {};
  // `numbers` keeps the count of bombs shown on each opened rock, under a key such as "4,3".
  game.onOpen = ({ col, row }, bombs) => void numbers.set(`${col},${row}`, bombs);
  game.onFind = (_place, { type, amount }) => {
    found[type] = (found[type] ?? 0) + amount;
  };
  // biome-ignore lint/complexity/useLiteralKeys: only so is a private field within reach
  const contentOf = ({ col, row }: Place): Content => game['field']![row]![col]!;
  return { game, numbers, found, contentOf };
}

test('the first rock is always safe, every number is right, and the reward equals all finds', () => {
  for (let round = 0; round < 1000; round++) {
    // The game writes its reward into the visit, so each round needs a new one.
    Game.currentMiniGame = { x: 3, y: 4 };
    const { game, numbers, found, contentOf } = play();
    game.onWin = vi.fn();
    // The start moves on by one rock each round, so 1000 rounds begin at each of the 56 rocks at
    // least 17 times, corners and edges included.
    game.open(places[round % places.length]!);
    for (const place of places) if (contentOf(place) !== 'bomb') game.open(place);
    const wrong = places.filter((place) => {
      // Counts neighbours by distance instead of calling `listNeighbours`, so an error there can't
      // hide itself.
      const around = places.filter(
        (other) => Math.max(Math.abs(other.col - place.col), Math.abs(other.row - place.row)) === 1,
      );
      const bombs = around.filter((other) => contentOf(other) === 'bomb').length;
      return contentOf(place) !== 'bomb' && numbers.get(`${place.col},${place.row}`) !== bombs;
    });
    expect([wrong, game.onWin]).toEqual([[], expect.toSatisfy((win) => win.mock.calls.length === 1)]);
    expect(Game.currentMiniGame).toMatchObject({ x: 3, y: 4, reward: found });
    // All rocks but the bombs have been opened, so each kind of prize must have turned up.
    expect(Object.keys(found).sort()).toEqual(['coins', 'energy', 'gold']);
  }
  expect(quarvel.dailyTasks.addProgress).toHaveBeenCalledTimes(1000);
});

test('a bomb takes a part of the finds unless it is paid for, and closing the page undoes neither', () => {
  const { game, found, contentOf } = play();
  game.onAskContinue = vi.fn();
  // This rock and its neighbours are empty, so the bombs are looked up after it has fixed the
  // field.
  game.open({ col: 4, row: 3 });
  const bombs = places.filter((place) => contentOf(place) === 'bomb');
  game.open(bombs[0]!);
  // Reads the stored visit, which is what a player would get who closes the page at this moment.
  const readFallback = () => DataLoader.load(DataLoaderTypes.MINI_GAME_VISIT) as MiniGameVisit;
  const { gold = 0, ...others } = readFallback().reward!;
  expectPart({ ...others, gold }, found);
  // The game pauses at once, but the question comes later, within the next 500 milliseconds.
  expect([game.paused, game.onAskContinue]).toEqual([true, expect.toSatisfy((ask) => ask.mock.calls.length === 0)]);
  vi.advanceTimersByTime(500);
  expect(game.onAskContinue).toHaveBeenCalledWith(bombs[0]);
  game.defuse();
  game.resume();
  expect(game.paused).toBe(false);
  // Defusing adds 20 gold to the stored reward, and the other finds must stay exactly as they
  // were.
  expect(readFallback().reward).toEqual({ ...others, gold: gold + 20 });
  // Collects more, so the second bomb is checked against a larger total than the first.
  for (const place of places.slice(0, 20)) if (contentOf(place) !== 'bomb') game.open(place);
  game.open(bombs[1]!);
  game.explode(bombs[1]!);
  expectPart(Game.currentMiniGame!.reward as Finds, found);
  // Memory and storage must agree, or closing the page would change the outcome.
  expect(readFallback()).toEqual(Game.currentMiniGame);
});

/** Expects 30 to 50 percent of each find. */
function expectPart(part: Finds, found: Finds): void {
  for (const kind of ['coins', 'energy', 'gold'] as const) {
    const { [kind]: before = 0 } = found;
    // Amounts are whole, so the lower bound is rounded down: of 10 coins 3 to 5 remain, and of 2
    // gold none or 1. A kind that wasn't found must stay at 0.
    expect(part[kind] ?? 0).toBeGreaterThanOrEqual(Math.floor(before * 0.3));
    expect(part[kind] ?? 0).toBeLessThanOrEqual(before / 2);
  }
}

test('a round that is repeated after closing the page counts once for the daily task', () => {
  const den = { x: 3, y: 4 };
  for (const _ of [1, 2, 3]) {
    Game.currentMiniGame = miniGameVisit.enterMine(den);
    play().game.open({ col: 0, row: 0 });
    // Drops the visit from memory as closing the page would, so that `restore` has to bring it
    // back from storage.
    Game.currentMiniGame = undefined;
    miniGameVisit.restore();
    expect(miniGameVisit.take()).toMatchObject({ ...den, reward: { canceled: true } });
  }
  // Three rounds were begun, but visits made by `enterMine` for the same den count once. The first
  // test sets plain visits instead and gets one count per round.
  expect(quarvel.dailyTasks.addProgress).toHaveBeenCalledTimes(1);
});

test('a flag protects its rock, also when an empty neighbour opens the rocks around it', () => {
  const { game } = play();
  game.switchFlag({ col: 1, row: 0 });
  // The first rock has only empty neighbours, so opening it opens those around it too. The flag
  // alone keeps its neighbour closed.
  game.open({ col: 0, row: 0 });
  game.open({ col: 1, row: 0 });
  expect(game.isClosed({ col: 1, row: 0 })).toBe(true);
  // A second switch takes the flag away, after which the same call opens the rock.
  game.switchFlag({ col: 1, row: 0 });
  game.open({ col: 1, row: 0 });
  expect(game.isClosed({ col: 1, row: 0 })).toBe(false);
});
