import { expect, test } from 'vitest';
import type { PushType } from '../../framework/data/reminders/pushTypes';
import { quarvel } from '../../framework/quarvel';
import { handClock } from '../model/testing/handClock';
import { TestWorld } from '../model/testing/TestWorld';

const MINUTE = 60_000;

test('one reminder is scheduled for the next ripe plant, and replaced when that plant is ripe', () => {
  handClock.install();
  const harvested = (minutesAgo: number) => ({
    code: 'wheat',
    stage: 3,
    harvested: 1,
    sinceLastHarvest: Date.now() - minutesAgo * MINUTE,
  });
  const world = new TestWorld({ units: { '2_2': harvested(30), '5_5': harvested(90) } });
  const reminders = new Map<string, number>();
  const localPushes = {
    cancelPush: (type: PushType) => void reminders.delete(type),
    sendPush: (type: PushType, delay: number) => void reminders.set(type, Math.round(delay / MINUTE)),
  };
  Object.assign(quarvel, { localPushes });
  world.load();
  expect([...reminders]).toEqual([['FRUIT_RIPE', 90]]);
  world.wait(91 * MINUTE);
  expect([...reminders]).toEqual([['FRUIT_RIPE', 60]]);
  world.wait(60 * MINUTE);
  expect([...reminders]).toEqual([]);
});
