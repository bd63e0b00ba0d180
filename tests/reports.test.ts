import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { openGame } from './openGame';
import { GameServer } from './support/GameServer';

let server: GameServer;
beforeAll(async () => {
  server = await GameServer.start(inject('gameAddress'));
});
afterAll(() => server.stop());

const listEvents = () =>
  server.received
    .filter(({ path }) => path === '/events/')
    .flatMap(({ body }) => (body as { events: string }).events.split(','));

test('the server gets the events of a new player’s first start and a report of an error', async () => {
  const page = await openGame({ server });
  const first = ['help_by_attemts_dau', 'dau', 'dau_en', 'app_initialize'];
  await expect.poll(listEvents).toEqual(expect.arrayContaining(first));
  const events = listEvents();
  expect(events.indexOf('help_by_attemts_dau')).toBeLessThan(events.indexOf('dau'));
  await page.evaluate(() => void setTimeout(() => Promise.reject(new Error('broken "here"')), 0));
  await expect.poll(listEvents).toContain('error_amount');
  const readReport = () => server.received.find(({ path }) => path === '/log/')?.body;
  await expect.poll(readReport).toMatch(/Source: ayodo1 - .*Message: broken "here" - Error/);
});
