import { expect, test } from 'vitest';
import { playerActivity } from '../../../framework/core/platform/playerActivity';
import { DataLoader } from '../../../framework/data/DataLoader';
import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../model/Game';
import { miniGameVisit } from '../../model/miniGameVisit';
import { receiveMiniGame } from '../../model/receiveMiniGame';
import { islandLevel } from '../../model/testing/islandLevel';
import { TestWorld } from '../../model/testing/TestWorld';
import { FogBlock } from './FogBlock';

const ent = { code: 'woodsource', stage: 1 };
const wheat = { code: 'wheat', stage: 0 };

/** Open land on the left, `fog2` on the right, and a column of ents (obstacles) across it. */
function createWorld(level = 1, sprouts: string[] = []) {
  const rows = ['......E...', '......E...', '.....wE.w.', '......E...'];
  const island = islandLevel(rows, { E: ent, w: wheat });
  const cells = rows.flatMap((row, y) => [...row].map((_, x) => ({ x, y }))).filter(({ x }) => x > 3);
  const regions = { fog2: { positions: cells, head: { x: 5, y: 1 } }, meadow: { positions: [] } };
  const units = { '0_0': { code: 'dwarf', stage: 1 }, ...Object.fromEntries(sprouts.map((cell) => [cell, wheat])) };
  return new TestWorld({ level: { ...island, regions }, player: { level }, units });
}

const stateOf = (world: TestWorld) => world.game.fogs.getBlockById('fog2')?.state;
const wheats = (world: TestWorld) => world.game.map.listAvailableUnits({ code: 'wheat' }).map(({ x }) => x);

test('a block opens by a battle that is paid after the victory, and cells behind an ent stay covered', () => {
  const world = createWorld();
  world.start();
  expect([stateOf(world), wheats(world)]).toEqual([FogBlock.CANTOPEN, []]);
  world.game.addWands(7);
  expect(stateOf(world)).toBe(FogBlock.CANOPEN);
  const block = world.game.fogs.findAvailableFogBlock()!;
  block.open();
  world.wait(2000);
  // A second tap before the battle scene is open.
  block.open();
  expect([Game.currentGame, Game.currentMiniGame]).toEqual([undefined, { x: 5, y: 1 }]);

  miniGameVisit.end({ fog: true });
  DataLoader.processSaveQueue();
  // The page is killed after the victory, before the island is back.
  Game.currentMiniGame = undefined;
  world.load();
  expect([world.game.wands, stateOf(world)]).toEqual([7, FogBlock.CANOPEN]);
  // The player has only watched. The victory must count all the same, or another device's older island could replace
  // it.
  playerActivity.isPlaying = false;
  const { progressCompare } = world.player;
  expect(receiveMiniGame(world.game)).toBe(2000);
  expect(world.player.progressCompare).toBeGreaterThan(progressCompare);
  expect([world.game.wands, world.player.exp, wheats(world)]).toEqual([2, 10, [5]]);
  world.restart();
  expect([stateOf(world), wheats(world)]).toEqual([undefined, [5]]);
  world.game.map.getFog(8, 2)?.onClickEvent();
  expect(world.hints.at(-1)).toBe('messages:FogBlockedGround.clickMessage');

  world.game.map.getUnit(6, 0)?.remove(true);
  world.game.fogs.updateBlockedGrounds();
  expect(wheats(world)).toEqual([5, 8]);
});

test('opened cells stay open when an ent appears in front of them, and their units are created once', () => {
  const region = (...columns: number[]) => ({
    positions: columns.map((x) => ({ x, y: 0 })),
    head: { x: columns[0]!, y: 0 },
  });
  const island = islandLevel(['..Ew.'], { E: ent, w: wheat });
  const regions = { fog2: region(0, 1), fog3: region(4, 3), fog4_0: region(2) };
  const world = new TestWorld({ level: { ...island, regions }, units: { '0_0': { code: 'dwarf', stage: 1 } } });
  world.start();
  world.game.fogs.getBlockById('fog3')?.unlock();
  world.drag(3, 0, 4, 0);
  world.game.fogs.getBlockById('fog4_0')?.unlock();
  const look = () => [world.game.map.getUnit(2, 0)?.isGrounded(), !!world.game.map.getFog(4, 0), wheats(world)];
  expect(look()).toEqual([true, false, [4]]);
  world.restart();
  expect(look()).toEqual([true, false, [4]]);
  world.game.map.getUnit(2, 0)?.remove(true);
  world.game.fogs.updateBlockedGrounds();
  expect(wheats(world)).toEqual([4]);
});

test('a battle can start during a tutorial', () => {
  const world = createWorld(1, ['0_2', '1_2', '3_3']);
  world.start();
  expect(world.game.tutorial.getCurrentStepType()).toBe('merge');
  world.game.addWands(5);
  world.game.fogs.findAvailableFogBlock()?.open();
  world.wait(1000);
  expect(Game.currentMiniGame).toEqual({ x: 5, y: 1 });
});

test('a tap on closed fog explains the missing level or wands', () => {
  const beginner = createWorld(0);
  beginner.start();
  const touch = (world: TestWorld) => world.game.map.getFog(9, 0)?.onClickEvent();
  touch(beginner);
  expect([stateOf(beginner), beginner.hints.at(-1)]).toEqual([FogBlock.NOTREADY, 'messages:Fog.clear.levelCondition']);
  const world = createWorld();
  world.start();
  touch(world);
  expect(world.openedWindows).toEqual(['UnitsLibraryWindow']);
  quarvel.windows.isRegistered = () => false;
  world.wait(1000);
  touch(world);
  expect(world.hints.at(-1)).toBe('messages:Fog.clear.notEnoughWands');
});

test('a stored unit inside a closed block opens the block', () => {
  const world = createWorld();
  world.stored.set('hollowmere_nosocial_map9_3', JSON.stringify(wheat));
  world.start();
  expect([stateOf(world), world.game.fogs.save().includes('fog2'), wheats(world)]).toEqual([undefined, true, [9]]);
});
