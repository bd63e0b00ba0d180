import { expect, test, vi } from 'vitest';
import { PlayerCopies } from '../../tests/support/PlayerCopies';
import { DataLoader } from '../data/DataLoader';
import { ServerSynchronizer } from '../data/sync/ServerSynchronizer';
import { FakeStorage } from '../data/testing/FakeStorage';
import { FakeEpisodes } from '../levels/episodes/FakeEpisodes';
import { GameSyncer } from '../levels/game/GameSyncer';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';
import { NoSocial } from '../social/NoSocial';
import { findMoneyProduct } from './MoneyProducts';
import { FakeShop, Ledger } from './testing/FakeShop';
import { makeStore } from './testing/makeStore';

const ID = 'ann';
const START = 15;
const RUBIES = 200;

/** A player with several devices, a game server and a payment platform. */
class World {
  readonly server = new PlayerCopies();
  readonly ledger = new Ledger();
  private store!: ReturnType<typeof makeStore<FakeShop>>;
  private page = 0;

  constructor(private readonly hasIds = true) {}

  /** Opens the game on a device. The page that was open before gets no more responses. */
  async open(device: FakeStorage, id = ID): Promise<void> {
    const now = Date.now();
    vi.clearAllTimers();
    vi.setSystemTime(now);
    const page = ++this.page;
    const post = (path: string, body: Record<string, unknown>, onSuccess = vi.fn()) => {
      const [, request, player, key] = path.split('/').map(decodeURIComponent);
      const copy = structuredClone(body);
      if (!request!.endsWith('sync')) return;
      const answer =
        request === 'sync' ? this.server.store(player!, key!, copy) : this.server.openSession(player!, key!, copy);
      setTimeout(() => page === this.page && onSuccess(answer), 300);
    };
    if (!device.getItem('hollowmere_nosocial')) device.setItem('hollowmere_nosocial', JSON.stringify({ id }));
    this.store = makeStore(() => {
      Object.assign(quarvel, {
        restClient: { post, get: vi.fn() },
        scenes: { isLoaderScene: () => true, isRegistered: () => false, hasPendingSize: () => false },
        social: Object.assign(new NoSocial(), { checkConnection: (next: () => void) => next() }),
        allInitialized: false,
        synchronizer: new ServerSynchronizer(),
        missionManager: { getRunningMission: vi.fn(), getInfo: vi.fn(), updateInfo: vi.fn() },
        tempGoods: undefined,
      });
      Object.assign(quarvel.settings, { getSaveInfo: () => ({}) });
      Object.assign(quarvel.abTest, { setGroup: vi.fn() });
      Object.assign(levels, { gameSyncer: GameSyncer, episodes: new FakeEpisodes() });
      return new FakeShop(this.ledger, this.hasIds);
    }, device);
    quarvel.metha.focus = false;
    await this.compare();
  }

  async compare(): Promise<void> {
    quarvel.allInitialized = false;
    quarvel.synchronizer.syncWhenReady();
    await vi.advanceTimersByTimeAsync(1000);
    quarvel.allInitialized = true;
  }

  buy(): void {
    this.store.payments.buy(findMoneyProduct('gold500')!);
  }

  /** Plays on: the game searches for purchases and delivers them. */
  async play(seconds = 10): Promise<number> {
    quarvel.user.incProgressCompare(600);
    for (let second = 0; second < seconds; second++) {
      const { payments, takeRewards } = this.store;
      if (payments.canCompensate()) payments.compensate();
      await vi.advanceTimersByTimeAsync(1000);
      if (payments.hasUndelivered()) payments.deliverNext();
      takeRewards();
    }
    return quarvel.user.gold;
  }

  async wait(milliseconds: number): Promise<void> {
    await vi.advanceTimersByTimeAsync(milliseconds);
  }

  takeRewards(): void {
    this.store.takeRewards();
  }
}

test.each([true, false])(
  'a purchase arrives once, whenever the player changes to another device and back (platform with order ids: %s)',
  async (hasIds) => {
    const faults: string[] = [];
    for (let moment = 0; moment < 6000; moment += 150)
      for (const isCrash of [true, false]) {
        const world = new World(hasIds);
        const [phone, computer] = [new FakeStorage(), new FakeStorage()];
        await world.open(phone);
        await world.play();
        world.buy();
        // The player takes the reward after a second.
        await world.wait(Math.min(moment, 1000));
        if (moment > 1000) world.takeRewards();
        await world.wait(Math.max(moment - 1000, 0));
        if (!isCrash) {
          DataLoader.processSaveQueue();
          quarvel.synchronizer.sendPending();
        }
        const results = [];
        for (const device of [computer, phone, computer]) {
          await world.open(device);
          results.push(await world.play());
        }
        const { orders } = world.ledger;
        const paid = START + RUBIES * orders.length;
        if (results.some((gold) => gold !== paid) || orders.some(({ isFinished }) => !isFinished))
          faults.push(`left after ${moment} ms (crash: ${isCrash}): ${results} rubies instead of ${paid}`);
      }
    expect(faults).toEqual([]);
  },
);

/** Changes the server's copy of the player, as if another device had played on. */
type Change = (copy: { users: { gold: number; progressCompare: number }; tempgoods?: object }) => void;
const copies: { title: string; id?: string; change: Change; gold: number }[] = [
  {
    title: 'is delivered again when a copy without it has more progress',
    change: (copy) =>
      Object.assign(copy, { users: { ...copy.users, gold: 50 }, tempgoods: { purchases: { list: [] } } }),
    gold: 50 + RUBIES,
  },
  {
    title: "isn't delivered again when an older version has uploaded the progress without the list of deliveries",
    change: (copy) => Object.assign(copy, { tempgoods: {} }),
    gold: START + RUBIES,
  },
  {
    title: 'is delivered again when a guest logs in to an account of an older version',
    id: '__1',
    change: (copy) => Object.assign(copy, { users: { ...copy.users, gold: 50 }, tempgoods: undefined }),
    gold: 50 + RUBIES,
  },
];
test.each(copies)('a confirmed purchase $title', async ({ id = ID, change, gold }) => {
  const world = new World();
  const phone = new FakeStorage();
  await world.open(phone, id);
  world.buy();
  expect(await world.play(20)).toBe(START + RUBIES);
  const copy = structuredClone(world.server.byId.get(id)!);
  const tasks = copy.tasks as unknown as Parameters<Change>[0];
  change(tasks);
  tasks.users.progressCompare += 5000;
  world.server.byId.set(ID, { ...copy, key: 'another device' });
  if (id === ID) await world.open(phone);
  else {
    quarvel.user.setId(ID);
    quarvel.synchronizer.reset();
    await world.compare();
  }
  expect(await world.play(20)).toBe(gold);
  await world.open(phone);
  expect(await world.play(20)).toBe(gold);
});
