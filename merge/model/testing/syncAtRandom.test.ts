import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { describeGame } from './describeGame';
import { ServerLine } from './ServerLine';
import { startRandomGame } from './startRandomGame';
import { syncAtRandom } from './syncAtRandom';

test("after any server failures, the server and the player's next device have the same game", () => {
  const { faults, requests } = syncAtRandom({ level: composeLevel(), seed: 1, moves: 200 });
  expect(faults).toEqual([]);
  expect(requests).toBeGreaterThan(50);
});

test("changes that a full device couldn't save are restored from the server", () => {
  const options = { level: composeLevel(), seed: 2, moves: 20, line: new ServerLine(2) };
  const { world, player } = startRandomGame(options);
  world.wait(60_000);
  const atFirst = describeGame(world);
  world.hasRoom = () => false;
  for (let move = 0; move < options.moves; move++) player.play();
  world.wait(120_000);
  const before = describeGame(world);
  expect(before).not.toEqual(atFirst);
  world.hasRoom = () => true;
  world.game.stop();
  world.load();
  expect(describeGame(world)).toEqual(before);
});
