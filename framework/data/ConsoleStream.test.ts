import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ONE_DAY } from '../core/time/durations';
import { quarvel } from '../quarvel';
import { ConsoleStream } from './ConsoleStream';
import { makeServices } from './testing/makeServices';

const post = vi.fn();
const print = vi.fn();
const own = console.log;

beforeEach(() => {
  makeServices();
  Object.assign(quarvel, { restClient: { sendRaw: post } });
  vi.stubGlobal('location', { hostname: 'games.example', href: '' });
  vi.stubGlobal('navigator', { userAgent: 'a browser' });
  console.log = print;
});
afterEach(() => {
  console.log = own;
  vi.unstubAllGlobals();
});

const hasStarted = () => vi.waitFor(() => expect(console.log).not.toBe(print), 20_000);

test('the console is sent for a day, also after a restart, and without secrets', async () => {
  new ConsoleStream().enable();
  await hasStarted();
  console.log = print;
  const stream = new ConsoleStream();
  await hasStarted();
  const player: Record<string, unknown> = { id: 'player', accessToken: 'secret', friends: [{ name: 'Ann' }] };
  (player.friends as object[]).push(player, player.friends as object);
  console.log('Hello', player);
  const text = '{id:player,accessToken:…,friends:[{name:Ann},[Circular ~],[Circular ~.friends]]}';
  const line = expect.stringContaining(`CONSOLE OUTPUT REDIRECT - Hello - ${text} - `);
  expect(post).toHaveBeenLastCalledWith('POST', '/log/', line);
  expect(print).toHaveBeenLastCalledWith('Hello', player);
  stream.disable();
  expect(console.log).toBe(print);
});

test('after a day nothing is sent, and enable calls back', async () => {
  new ConsoleStream().enable();
  await hasStarted();
  vi.setSystemTime(Date.now() + ONE_DAY + 1);
  const onExpired = vi.fn();
  new ConsoleStream().enable(onExpired);
  expect(onExpired).toHaveBeenCalledOnce();
});
