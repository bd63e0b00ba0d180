import { beforeEach, expect, test, vi } from 'vitest';
import { DataLoader } from '../../../framework/data/DataLoader';
import { DataLoaderTypes } from '../../../framework/data/DataLoaderTypes';
import { makeServices } from '../../../framework/data/testing/makeServices';
import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../model/Game';
import { type Content, HEIGHT, type Place, WIDTH } from './MineField';
import { type Finds, MineSweeper } from './MineSweeper';

const places: Place[] = Array.from({ length: WIDTH * HEIGHT }, (_, i) => ({
  col: i % WIDTH,
  row: Math.floor(i / WIDTH),
}));

beforeEach(() => {
  makeServices();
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
    const { game, numbers, found, contentOf } = play();
    game.onWin = vi.fn();
    game.open(places[round % places.length]!);
    for (const place of places) if (contentOf(place) !== 'bomb') game.open(place);
    const wrong = places.filter((place) => {
      const around = places.filter(
        (other) => Math.max(Math.abs(other.col - place.col), Math.abs(other.row - place.row)) === 1,
      );
      const bombs = around.filter((other) => contentOf(other) === 'bomb').length;
      return contentOf(place) !== 'bomb' && numbers.get(`${place.col},${place.row}`) !== bombs;
    });
    expect([wrong, game.onWin]).toEqual([[], expect.toSatisfy((win) => win.mock.calls.length === 1)]);
    expect(Game.currentMiniGame).toEqual({ x: 3, y: 4, reward: found });
    expect(Object.keys(found).sort()).toEqual(['coins', 'energy', 'gold']);
  }
  expect(quarvel.dailyTasks.addProgress).toHaveBeenCalledTimes(1000);
});

test('a bomb is paid for or takes its part, and who is torn out of the game gets his rubies back', () => {
  const { game, found, contentOf } = play();
  game.onAskContinue = vi.fn();
  game.open({ col: 4, row: 3 });
  const bombs = places.filter((place) => contentOf(place) === 'bomb');
  game.open(bombs[0]!);
  expect([game.paused, game.onAskContinue]).toEqual([true, expect.toSatisfy((ask) => ask.mock.calls.length === 0)]);
  vi.advanceTimersByTime(500);
  expect(game.onAskContinue).toHaveBeenCalledWith(bombs[0]);
  game.defuse();
  game.resume();
  expect(game.paused).toBe(false);
  const lost = DataLoader.load(DataLoaderTypes.MINI_GAME_VISIT);
  expect(lost).toEqual({ x: 3, y: 4, reward: { canceled: true, gold: 20 } });
  for (const place of places.slice(0, 20)) if (contentOf(place) !== 'bomb') game.open(place);
  const before = { ...found };
  game.explode(bombs[1]!);
  for (const [kind, amount] of Object.entries(Game.currentMiniGame!.reward!)) {
    expect(amount).toBeGreaterThanOrEqual(Math.floor(before[kind as keyof Finds]! * 0.3));
    expect(amount).toBeLessThan(before[kind as keyof Finds]! / 2);
  }
});

test('a flag protects its rock, also when an empty neighbour opens the rocks around it', () => {
  const { game } = play();
  game.switchFlag({ col: 1, row: 0 });
  game.open({ col: 0, row: 0 });
  game.open({ col: 1, row: 0 });
  expect(game.isClosed({ col: 1, row: 0 })).toBe(true);
  game.switchFlag({ col: 1, row: 0 });
  game.open({ col: 1, row: 0 });
  expect(game.isClosed({ col: 1, row: 0 })).toBe(false);
});
