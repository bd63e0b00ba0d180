/*
 * Runs RestClient against a GameServer over real requests and checks which callback answers and
 * what the server received. The server is shared by the tests, while its list of requests, the
 * config and the client are renewed before each one. Each failure case sets the server's trouble
 * first, then sends one POST and compares the result.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GameServer } from '../../tests/support/GameServer';
import { createConfig } from '../core/config/createConfig';
import { quarvel } from '../quarvel';
import { RestClient } from './RestClient';

let server: GameServer;

beforeAll(async () => {
  server = await GameServer.start();
});
afterAll(() => server.stop());

beforeEach(() => {
  server.received.length = 0;
  const settings = { deployment: server.address };
  // getBase returns this address only for a native build or a source with otherHost; otherwise it
  // returns an empty base.
  quarvel.config = createConfig({ projectName: 'hollowmere', version: '1', source: 'plinga', settings });
  Object.assign(quarvel, { flags: { norest: false }, restClient: new RestClient() });
});

/** Resolves with the result of the one callback that was called. */
const send = (timeout?: number) =>
  new Promise((resolve) => {
    // A success is wrapped in an object with answer, while a failure arrives bare, so the expected
    // value also tells which callback ran.
    const onSuccess = (answer: unknown) => resolve({ answer });
    quarvel.restClient.post('/info/a%2Fb', { gold: 5 }, onSuccess, resolve, { timeout });
  });

test.each([
  ['it answers', undefined, { answer: { fine: true } }],
  ['it refuses', 'refuses', { status: 503, errorMessage: 'Come back later' }],
  ['it answers rubbish', 'answers rubbish', { status: 0 }],
  ['it stores and dies', 'loses the answer', { status: 0 }],
  ['it is gone', 'is gone', { status: 0 }],
  ['it sleeps', 300, { status: -1, statusText: 'our timeout' }],
] as const)('each request calls back exactly once: %s', async (_how, trouble, end) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // The parse error is thrown outside the request's promise, so only this process event can catch
  // it.
  const reported = new Promise((resolve) => process.once('uncaughtException', resolve));
  server.trouble = () => trouble;
  server.answers.info = () => ({ fine: true });
  // The client waits 50 ms while the server sleeps 300, so the client's own timeout ends the
  // request.
  expect(await send(trouble === 300 ? 50 : undefined)).toMatchObject(end);
  // An unreadable answer is a bug, so it is reported as an error.
  if (trouble === 'answers rubbish') expect(String(await reported)).toMatch(/path - \/info,/);
  // A request can reach the server and still fail for the client, as when the answer is lost.
  const isTaken = ['it answers', 'it answers rubbish', 'it stores and dies'].includes(_how);
  const request = { method: 'POST', path: '/info/a%2Fb', body: { gold: 5 } };
  expect(server.received).toEqual(isTaken ? [request] : []);
});

test('without a server nothing is sent', () => {
  const fetch = vi.spyOn(globalThis, 'fetch');
  quarvel.flags.norest = true;
  quarvel.restClient.post('/events/', {});
  expect(fetch).not.toHaveBeenCalled();
  quarvel.config.deployment = undefined;
  expect(quarvel.restClient.getBase()).toBeUndefined();
});
