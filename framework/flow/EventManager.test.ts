import { beforeEach, expect, test, vi } from 'vitest';
import { createConfig } from '../core/config/createConfig';
import { quarvel } from '../quarvel';
import { Event, type EventRecord } from './Event';
import { EventManager } from './EventManager';

const noon = new Date(2024, 11, 24, 12).getTime();
const today = { start: '2024-12-24T10:00:00Z', finish: '2024-12-24T12:00:00Z' };
const later = { start: '2024-12-26T00:00Z', finish: '2024-12-27T00:00Z' };

function start(events: EventRecord[], { debugMode = false } = {}): EventManager {
  quarvel.config = createConfig({ projectName: 'hollowmere', version: '1', source: 'vestora', debugMode });
  return new EventManager(events);
}

beforeEach(() => {
  vi.useFakeTimers({ now: noon });
});

test('an event runs by local time until its last moment, and the later of two events for a feature counts', () => {
  const manager = start([
    { ...today, features: ['xmas', 'sale'] },
    { ...today, features: ['xmas'], options: { snow: true } },
  ]);
  expect([manager.listCurrentFeatures(), manager.isActive('xmas')]).toEqual([['xmas', 'sale'], true]);
  vi.setSystemTime(noon + 1);
  expect([manager.listCurrentFeatures(), manager.isActive('xmas')]).toEqual([[], false]);
  expect(manager.getFeatureEvent('xmas')?.options).toEqual({ snow: true });
});

test('a date means the same moment with and without "Z"', () => {
  const [marked, unmarked] = ['2024-12-24T10:00:00Z', '2024-12-24T10:00:00'].map((start) => new Event({ start }).start);
  expect([marked, unmarked]).toEqual([noon - 2 * 3_600_000, noon - 2 * 3_600_000]);
});

test.each<{ name: string; event: EventRecord; now?: boolean; nowInDebug?: boolean; next?: boolean }>([
  { name: 'for other games', event: { projects: ['other'] } },
  { name: 'for other platforms', event: { networks: ['facebook'] } },
  {
    name: 'for us',
    event: { projects: ['hollowmere'], networks: ['vestora'] },
    now: true,
    nowInDebug: true,
    next: true,
  },
  { name: 'for developers', event: { debug: true }, nowInDebug: true },
  { name: 'put off by a developer', event: { toolApplicable: false }, now: true, next: true },
])('an event $name', ({ event, now = false, nowInDebug = false, next = false }) => {
  const events = [{ ...today, ...event, features: ['sale'] }];
  expect([start(events).isActive('sale'), start(events, { debugMode: true }).isActive('sale')]).toEqual([
    now,
    nowInDebug,
  ]);
  const coming = start([
    { ...later, ...event, features: ['sale'] },
    { start: 'some day', features: ['sale'] },
  ]);
  expect(coming.getNextFeatureEvent('sale') !== undefined).toBe(next);
});
