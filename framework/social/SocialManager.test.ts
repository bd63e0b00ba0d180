import { beforeEach, expect, test, vi } from 'vitest';
import { DataLoader } from '../data/DataLoader';
import { FakeStorage } from '../data/testing/FakeStorage';
import { makeServices } from '../data/testing/makeServices';
import { User } from '../data/User';
import { quarvel } from '../quarvel';
import { NoSocial } from './NoSocial';
import { SocialManager } from './SocialManager';

const record = 'hollowmere_nosocial';
const reload = vi.fn();
let storage: FakeStorage;
let services: ReturnType<typeof makeServices>;

/** Starts as the stored player and logs in as `id`. */
function logIn(stored: string, id: string | undefined, { isNative = false, hasPurchases = false } = {}): void {
  storage = new FakeStorage({ [record]: JSON.stringify({ id: stored, gold: 70 }) });
  services = makeServices(storage);
  Object.assign(quarvel.config, { isNative });
  Object.assign(quarvel.synchronizer, { reset: vi.fn(), syncWhenReady: vi.fn(), hasUnsentChanges: () => false });
  Object.assign(quarvel.social, { getUserID: () => id, deleteAllRequests: vi.fn() });
  Object.assign(quarvel, { info: { onChangeUserId: vi.fn() }, scenes: { whenShown: vi.fn() } });
  quarvel.payments.hasPurchases = () => hasPurchases;
  quarvel.user = new User();
  SocialManager.onLogin();
}

beforeEach(() => {
  reload.mockClear();
  vi.stubGlobal('location', { reload, href: '' });
});

test("after the first login, a new player keeps their progress under the platform's id", () => {
  logIn('__1', 'vk5');
  expect(quarvel.user).toMatchObject({ id: 'vk5', gold: 70 });
  expect(JSON.parse(storage.texts[record]!)).toMatchObject({ id: 'vk5', gold: 70 });
  const [path, body, onAnswer] = services.restClient.post.mock.calls.find(([path]) => path.startsWith('/users/off/'))!;
  expect([path, body]).toEqual(['/users/off/__1', { newId: 'vk5' }]);
  onAnswer({ signUp: true });
  expect(services.eventLogger.logEvent).toHaveBeenCalledWith('sign_up', { method: 'vestora' });
  expect(quarvel.synchronizer.reset).toHaveBeenCalledOnce();
});

test("on the web a login with another id wipes the saves; a login without an id doesn't", () => {
  logIn('vk5', 'vk6');
  DataLoader.processSaveQueue();
  expect([storage.texts[record], reload.mock.calls.length]).toEqual([undefined, 1]);
  logIn('vk5', undefined);
  expect(quarvel.synchronizer.syncWhenReady).toHaveBeenCalledOnce();
  logIn('vk5', 'vk5');
  expect([quarvel.user.gold, reload.mock.calls.length]).toEqual([70, 1]);
  logIn('vk5', 'vk6', { isNative: true });
  expect([quarvel.user.id, reload.mock.calls.length]).toEqual(['vk6', 1]);
});

test.each([true, false])('on the web a login keeps the former records for purchases: %s', (hasPurchases) => {
  logIn('vk5', 'vk6', { hasPurchases });
  expect(Object.keys(storage.texts).some((key) => key.endsWith('_player_vk5'))).toBe(hasPurchases);
});

test('without a platform the storage keys end in _nosocial', () => {
  makeServices();
  const social = SocialManager.create();
  expect([social instanceof NoSocial, social.getLocalStoragePreffix(), social.getCode()]).toEqual([
    true,
    '_nosocial',
    'vestora',
  ]);
});
