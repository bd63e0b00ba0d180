import { expect, test } from 'vitest';
import { Beginner } from './support/Beginner';

test('a new player is led from the first helmet to the first land he wins, also when he leaves on the way', async () => {
  const player = await Beginner.open({ width: 667, height: 375 });
  await player.playUntil(
    () => Game.currentGame?.fogs.isOpened('fog2'),
    ['wheat_3_tutorial.step2', 'LevelUpWindow', 'dishes_0.step2', 'OrdersWindow'],
  );
  expect(player.errors).toEqual([]);
  const state = await player.page.evaluate(() => [quarvel.user.level, Game.currentGame?.wands]);
  expect(state).toEqual([1, 0]);
}, 240_000);

test('on a narrow phone all units of a lesson can be seen', async () => {
  const player = await Beginner.open({ width: 360, height: 640 });
  await player.playUntil(() => Game.currentGame?.quests.isRunning('dishes_0'));
  expect(player.errors).toEqual([]);
}, 120_000);
