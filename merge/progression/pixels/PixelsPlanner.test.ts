import { expect, test } from 'vitest';
import type { Node } from '../../../engine';
import { ONE_HOUR } from '../../../framework/core/time/durations';
import { quarvel } from '../../../framework/quarvel';
import { TestWorld } from '../../model/testing/TestWorld';
import type { PixelsSwarm } from './PixelsSwarm';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const pixel = {} as Node;
const place = { x: 0, y: 0 };

/** Starts a game with two discovered fruits, which pixels need, and collects the swarms. */
function start(pixels?: object) {
  const world = new TestWorld();
  const opened = { wheat: 1, strawberry: 1 };
  world.stored.set('hollowmere_nosocial_level_0x0', JSON.stringify({ unitsLibrary: { opened }, pixels }));
  world.start();
  const swarms: PixelsSwarm[] = [];
  const { pixelsPlanner: planner } = world.game;
  planner.onCreateSwarm = (swarm) => void swarms.push(swarm);
  /** Waits for the next swarm and returns the milliseconds until it came. */
  const waitForSwarm = () => {
    const before = swarms.length;
    let waited = 0;
    for (; swarms.length === before && waited < ONE_HOUR; waited += SECOND) world.wait(SECOND);
    return waited;
  };
  return { world, planner, swarms, waitForSwarm };
}

test('after a caught swarm the next one is smaller and comes later; after a missed one nothing changes', () => {
  const { planner, swarms, waitForSwarm } = start();
  expect(waitForSwarm()).toBeLessThanOrEqual(20 * SECOND);
  expect([2, 3, 4]).toContain(swarms[0]!.createPixels().length);
  swarms[0]!.onFinish();
  expect([waitForSwarm(), planner.save()?.level]).toEqual([4 * MINUTE, 2]);
  for (const level of [3, 4, 4]) {
    const swarm = swarms.at(-1)!;
    expect(swarm.pixelCollectPrize('fruit', pixel, place)).toBe(true);
    swarm.pixelCollectPrize('fruit', pixel, place);
    swarm.onFinish();
    expect([planner.save()?.level, waitForSwarm()]).toEqual([level, (level === 3 ? 5 : 10) * MINUTE]);
  }
  expect(swarms.at(-1)!.createPixels()).toHaveLength(2);
});

test('an absence of more than an hour, or a new feast, brings a large swarm soon', () => {
  const { planner, swarms, waitForSwarm } = start({ level: 3, time: Date.now() - 2 * ONE_HOUR });
  expect(planner.save()?.level).toBe(0);
  expect(waitForSwarm()).toBeLessThanOrEqual(30 * SECOND);
  expect(swarms[0]!.createPixels().length).toBeGreaterThan(3);
  planner.restart();
  swarms[0]!.pixelCollectPrize('fruit', pixel, place);
  swarms[0]!.onFinish();
  expect([planner.save()?.level, waitForSwarm()]).toEqual([0, 30 * SECOND]);
});

test('during a feast some pixels give energy, and on a full island a pixel keeps its fruit', () => {
  const { world, swarms, waitForSwarm } = start();
  quarvel.missionManager.findByType = (type) => (type === 20 ? { isRunning: () => true } : undefined) as never;
  waitForSwarm();
  const types = swarms[0]!.createPixels();
  const count = (wanted: string) => types.filter((type) => type === wanted).length;
  expect([count('energy'), count('coins')]).toEqual([Math.ceil(count('fruit') / 2), 0]);
  const energy = quarvel.lives.amount;
  expect(swarms[0]!.pixelCollectPrize('energy', pixel, place)).toBe(true);
  expect(quarvel.lives.amount - energy).toBeGreaterThanOrEqual(4);
  const room = world.game.map.countEmptySlots();
  const caught = Array.from({ length: room + 2 }, () => swarms[0]!.pixelCollectPrize('fruit', pixel, place));
  expect(caught.filter(Boolean)).toHaveLength(room);
  expect([world.game.map.countEmptySlots(), quarvel.unitSaver.loadKickOuts()]).toEqual([0, []]);
});

test('no swarm comes before two kinds of fruit are discovered', () => {
  const world = new TestWorld();
  const { pixelsPlanner: planner } = world.start();
  planner.restart();
  world.wait(10 * MINUTE);
  expect(planner.save()).toBeUndefined();
  world.game.unitsLibrary.openUnit({ code: 'wheat', stage: 0 });
  world.game.unitsLibrary.openUnit({ code: 'strawberry', stage: 0 });
  world.wait(5 * SECOND);
  expect(planner.save()?.level).toBe(2);
});
