import { beforeEach, expect, test, vi } from 'vitest';
import { Messages } from '../core/Messages';
import { quarvel } from '../quarvel';
import { LocalPushes } from './LocalPushes';
import { FakeStorage } from './testing/FakeStorage';
import { makeServices } from './testing/makeServices';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const texts = {
  Hollowmere: 'Hollowmere',
  'LocalPushes.Energy': ['Full!', 'Come back!'],
  'LocalPushes.Energy.Title': ['%{gameTitle}'],
  'LocalPushes.FruitRipe': ['Ripe!'],
  'LocalPushes.LetsPlay': ['Play!'],
};

/** Creates the reminders of a player with a permanent id. `asked` lists the requests to the server. */
function start(storage = new FakeStorage()) {
  const services = makeServices(storage);
  quarvel.config.source = 'web_ok';
  Object.assign(quarvel, { user: { id: 'a/1', episode: 0, level: 3, haveTmpId: () => false } });
  const asked = () => services.restClient.post.mock.calls.map(([path, { timeout }]) => [path, timeout]);
  return { ...services, asked, pushes: new LocalPushes() };
}

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  Messages.setDictionary(texts);
});

test('a reminder for about the same time is scheduled only once, and none is scheduled less than a minute ahead', () => {
  const storage = new FakeStorage();
  const { pushes, asked } = start(storage);
  pushes.sendPush('LIVES', HOUR);
  vi.advanceTimersByTime(2 * MINUTE);
  pushes.sendPush('LIVES', HOUR);
  expect(asked()).toEqual([['/localpushes/send/ok_a%2F1/3', HOUR]]);
  vi.advanceTimersByTime(1000);
  const again = start(storage);
  again.pushes.sendPush('LIVES', HOUR);
  again.pushes.sendPush('LIVES', 5 * HOUR);
  again.pushes.sendPush('LIVES', MINUTE / 2);
  again.pushes.sendPush('LIVES', HOUR);
  expect(again.asked()).toEqual([
    ['/localpushes/send/ok_a%2F1/3', 5 * HOUR],
    ['/localpushes/cancel/a%2F1/3', undefined],
    ['/localpushes/send/ok_a%2F1/3', HOUR],
  ]);
});

test('returning cancels reminders that are due soon and schedules the comeback reminder', () => {
  const { pushes, asked } = start();
  pushes.sendPush('FRUIT_RIPE', HOUR);
  vi.advanceTimersByTime(HOUR - MINUTE / 2);
  pushes.onShow();
  quarvel.user.episode = 1;
  pushes.onShow();
  expect(asked().slice(1)).toEqual([
    ['/localpushes/cancel/a%2F1/8', undefined],
    ['/localpushes/send/ok_a%2F1/5', 24 * HOUR],
    ['/localpushes/send/ok_a%2F1/5', 7 * 24 * HOUR],
  ]);
});

test('reminders wait until the texts are loaded', () => {
  const { pushes, asked } = start();
  vi.spyOn(Messages, 'isInitialized').mockReturnValueOnce(false).mockReturnValueOnce(false).mockReturnValueOnce(false);
  pushes.sendPush('LIVES', HOUR);
  pushes.sendPush('FRUIT_RIPE', HOUR);
  pushes.sendPush('LIVES', 2 * HOUR);
  expect(asked()).toEqual([]);
  Messages.setDictionary(texts);
  expect(asked()).toEqual([
    ['/localpushes/send/ok_a%2F1/3', 2 * HOUR],
    ['/localpushes/send/ok_a%2F1/8', HOUR],
  ]);
});

test('after a change of the language, reminders are sent again in the new one', () => {
  const { pushes, restClient } = start();
  pushes.sendPush('FRUIT_RIPE', HOUR);
  vi.advanceTimersByTime(HOUR / 2);
  quarvel.settings.language = 'de';
  for (let time = 0; time < 2; time++) Messages.setDictionary({ ...texts, 'LocalPushes.FruitRipe': ['Reif!'] });
  const said = restClient.post.mock.calls.map(([, { message, timeout }]) => [message, timeout]);
  expect(said).toEqual([
    ['Ripe!', HOUR],
    ['Reif!', HOUR / 2],
  ]);
});
