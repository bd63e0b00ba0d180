import { vi } from 'vitest';
import { Game } from '../../../../merge/model/Game';
import { handClock } from '../../../../merge/model/testing/handClock';
import { meadow } from '../../../../merge/model/testing/islandLevel';
import { ServerLine } from '../../../../merge/model/testing/ServerLine';
import { TestWorld } from '../../../../merge/model/testing/TestWorld';
import { noop } from '../../../core/noop';
import { appVisibility } from '../../../core/platform/appVisibility';
import { playerActivity } from '../../../core/platform/playerActivity';
import { DataLoader } from '../../../data/DataLoader';
import { receiveReward } from '../../../data/rewards/receiveReward';
import { CommunityManager } from '../../../flow/CommunityManager';
import { createCommonPlacements } from '../../../flow/placements/commonPlacements';
import { Placements } from '../../../flow/placements/Placements';
import { quarvel } from '../../../quarvel';
import { Chat } from '../../../social/Chat';
import { SocialManager } from '../../../social/SocialManager';
import { createCatalogue } from '../../../store/catalogue/createCatalogue';
import { findMoneyProduct, MoneyProducts } from '../../../store/MoneyProducts';
import { StorePaymentsHistory } from '../../../store/StorePaymentsHistory';
import { WideMode } from '../../../ui/WideMode';
import type { FakePaymentSdk } from './FakePaymentSdk';
import { FakeWindows } from './FakeWindows';
import { type Order, PaymentWorld } from './PaymentWorld';

const SECOND = 1000;
/** The placements of payments and of the synchroniser. */
const ROWS = /ompensa|^showRewards|^sync/;
/** Time between two moves on the island. */
const MOVE_SECONDS = 10;
const SHOP = 'ShopWindow';
const HERO = { code: 'dwarf', stage: 1 };
/** Rubies of a new player. */
const START_GOLD = 15;
const START_COINS = 100;
/** Rubies that each product brings here: the digits of the player's rubies show which were delivered. */
const rewards: Record<string, number> = {
  gold500: 1,
  gold1800: 1e2,
  gold3800: 1e4,
  gold6000: 1e6,
  gold25000: 1e8,
};
/** This product also brings a coin, which only the island can pay. */
const PACK = 'gold1800';

/** Where the player is. The game of the island goes on to exist during a visit to the chat. */
export type Place = 'game' | 'mine' | 'battle' | 'chat';

/**
 * Players with two devices, who buy from a fake platform and keep their progress on a fake server. In the end, `settle`
 * compares the payments with the players' rubies.
 *
 *     buyer.buy('gold500');
 *     buyer.payments.dialogs[0]!.end('paid');
 *     buyer.crash();
 *     expect(await buyer.settle()).toBe('');
 */
export class Buyer {
  readonly payments: PaymentWorld;
  readonly line: ServerLine;
  /** Log of all events, for the report of a fault. */
  readonly story: string[] = [];
  /** Times at which local storage or the server has changed. */
  readonly steps = new Set<number>();
  /** `wait` throws at this time. */
  end = Number.POSITIVE_INFINITY;
  readonly notices: string[] = [];
  windows = new FakeWindows();
  private place: Place = 'game';

  private readonly world: TestWorld;
  private readonly start = handClock.now;
  /** Local storage of the device that isn't in use. */
  private other: ReadonlyMap<string, string>;
  /** The platform's ids of all players so far, the present one last. */
  private players = ['ann'];
  private isGuest = false;
  private needsReload = false;
  /** How often a player has chosen a product. */
  private taps = 0;

  constructor(
    readonly sdk: FakePaymentSdk,
    seed = 1,
  ) {
    this.payments = new PaymentWorld(sdk.isInApp);
    this.line = new ServerLine(seed);
    this.world = new TestWorld({
      level: meadow(3),
      player: { id: 'ann', level: 8, gold: START_GOLD },
      line: this.line,
    });
    this.other = new Map(this.world.stored);
    this.world.onLoadPage = () => this.offerServices();
    this.world.onStored = () => void this.steps.add(this.time);
    this.line.onNewIsland = () => {
      // The game returns to its main scene, also from a battle.
      this.place = 'game';
      this.world.openIsland();
    };
    const reload = () => {
      this.needsReload = true;
    };
    vi.stubGlobal('location', { href: '', search: '', hostname: '', reload });
    this.open();
  }

  /** Milliseconds since the beginning. */
  get time(): number {
    return handClock.now - this.start;
  }

  note(event: string): void {
    this.story.push(`${(this.time / SECOND).toFixed(1)} s: ${event}`);
  }

  // ——— Pages ———

  /** Kills the page, without a last save, and opens the next one. */
  async crash({ goesToOther = false } = {}): Promise<void> {
    this.note(goesToOther ? 'crash; the other device' : 'crash');
    await this.reopen(goesToOther);
  }

  /** Closes the page as players do, and opens the next one. */
  async leave({ goesToOther = false } = {}): Promise<void> {
    this.note(goesToOther ? 'the other device' : 'restart');
    appVisibility.setHidden(true);
    DataLoader.processSaveQueue();
    quarvel.synchronizer.sendPending();
    appVisibility.setHidden(false);
    await this.reopen(goesToOther);
  }

  /** Another player uses this browser. */
  async changePlayer(id: string): Promise<void> {
    this.players = [...this.players.filter((player) => player !== id), id];
    await this.leave();
    this.note(`${id} plays`);
  }

  /** Begins a new game on the other device, without a login. */
  async beginAsGuest(): Promise<void> {
    this.isGuest = true;
    this.other = new Map([['hollowmere_nosocial', JSON.stringify({ id: '__7', level: 8, gold: START_GOLD })]]);
    await this.leave({ goesToOther: true });
  }

  /** Logs the guest in as the player of the first device. */
  login(): void {
    this.note('logs in');
    this.isGuest = false;
    SocialManager.begin();
  }

  private async reopen(isOther: boolean): Promise<void> {
    // The running turn ends before its page does.
    await handClock.live(0);
    this.world.game.stop();
    if (isOther) {
      const { stored } = this.world;
      const { other } = this;
      this.other = new Map(stored);
      stored.clear();
      for (const [key, text] of other) stored.set(key, text);
    }
    this.open();
  }

  private open(): void {
    this.payments.page++;
    this.windows = new FakeWindows();
    do {
      this.needsReload = false;
      // The storage keys depend on the source at the start. All pages of a test must use the same.
      quarvel.config.source = 'vestora';
      this.world.load();
      // A login that finds another player's progress reloads the page.
    } while (this.needsReload);
    this.place = 'game';
    // The server's copy of an island without units or a record counts as damaged.
    const { game } = this.world;
    if (game.map.listUnits().length === 0) game.place(HERO, game.map.findEmptySlot(1, 1)!);
    game.storeSave();
    quarvel.placements = new Placements(createCommonPlacements().filter(({ name }) => ROWS.test(name)));
    quarvel.placements.run('STARTUP');
    quarvel.metha.trigger();
  }

  /** Adds what payments need to the services of the simulated page. */
  private offerServices(): void {
    const { payments, windows } = this;
    const { source } = this.sdk;
    Object.assign(MoneyProducts, createCatalogue({ type: 'merge', name: 'hollowmere', source }));
    for (const [key, gold] of Object.entries(rewards))
      MoneyProducts[key]!.reward = key === PACK ? { gold, coins: 1 } : { gold };
    Object.assign(quarvel.config, { source, isNative: payments.isInApp });
    Object.assign(quarvel.windows, {
      isActive: () => windows.isActive(),
      open: windows.open.bind(windows),
      reset: () => windows.reset(),
    });
    Object.assign(quarvel.social, {
      checkConnection: (next: () => void) => next(),
      whenInitialized: (_name: string, next: () => void) => next(),
      isLoggedIn: () => !this.isGuest,
      getUserID: () => this.players.at(-1),
    });
    Object.assign(quarvel, {
      // Upright screens have no full screen, which some platforms would have to leave first.
      wideMode: { mode: WideMode.VERTICAL },
      abTest: { purchaseEvent: noop, setGroup: noop },
      adjust: { logPurchase: noop },
      info: { onChangeUserId: noop },
      notification: { create: (text: string) => void this.notices.push(text) },
    });
    Object.assign(quarvel.flags, { update: noop });
    Object.assign(quarvel.environment, {
      isMainScene: () => this.place === 'game',
      isGameScene: () => this.place === 'game',
      isChatScene: () => this.place === 'chat',
      isMethaScene: () => false,
    });
    Object.assign(quarvel.bundleLoader, {
      addBlockWindow: () => windows.addBlockWindow(),
      lateSheets: { whenHere: noop },
    });
    quarvel.chat = new Chat();
    quarvel.communityManager = new CommunityManager();
    quarvel.paymentsHistory = new StorePaymentsHistory();
    quarvel.payments = this.sdk.start(payments);
    for (const [path, answer] of Object.entries(payments.answers))
      this.line.server.answers[path] = (request) => {
        this.steps.add(this.time);
        return answer(request);
      };
  }

  // ——— The player ———

  /**
   * Plays for some seconds: the progress on this device becomes newer than the one on the other. Each move on the
   * island runs the placements.
   */
  async play(seconds: number): Promise<void> {
    playerActivity.isPlaying = true;
    quarvel.user.incProgressCompare(seconds);
    for (let rest = seconds; rest > 0; rest -= MOVE_SECONDS) {
      if (this.place === 'game') this.world.game.counter.setTimeout(noop, SECOND);
      await this.wait(Math.min(rest, MOVE_SECONDS));
    }
  }

  /** Lets time pass. The player only looks at the screen. */
  async wait(seconds: number): Promise<void> {
    const end = Math.min(this.time + seconds * SECOND, this.end);
    await handClock.live(end - this.time);
    if (end === this.end) throw new Error('The end');
  }

  /** Goes to another scene. Does nothing while the game doesn't let the player tap. */
  async go(place: Place): Promise<void> {
    const { metha } = quarvel;
    if (place === this.place || this.windows.isActive() || metha.isFocused()) return;
    this.note(`goes to the ${place}`);
    metha.grabFocus('scene');
    if (place === 'game') this.world.openIsland();
    else if (this.place === 'game') this.world.game.stop();
    if (place === 'mine' || place === 'battle') Game.currentGame = undefined;
    this.place = place;
    if (place === 'chat') quarvel.placements.runWhenFreeFocus('INTERMEDIATE');
    await this.wait(1);
    if (metha.focus === 'scene') metha.freeFocus('scene');
  }

  /** Opens the shop and chooses a product. Does nothing while the game doesn't let the player tap. */
  buy(key: string): void {
    const { metha, payments } = quarvel;
    if (this.windows.isActive() || (metha.isFocused() && metha.focus !== SHOP)) return;
    this.note(`buys ${key}`);
    playerActivity.isPlaying = true;
    if (!metha.isFocused()) metha.grabFocus(SHOP);
    this.taps++;
    payments.buy(findMoneyProduct(key)!);
  }

  /** Takes the rewards and closes the shop. */
  closeWindows(): void {
    const { metha } = quarvel;
    this.windows.close((reward) => {
      this.note(`gets ${Object.keys(rewards).find((key) => rewards[key] === reward.gold)}`);
      const game = Game.currentGame;
      if (game?.stopped) throw new Error('The reward window waits for a stopped game');
      if (game) for (const [kind, amount] of Object.entries(reward)) game.addReward(kind, amount);
      else receiveReward(reward, { silent: true });
    });
    if (metha.focus === SHOP) metha.freeFocus(SHOP);
  }

  // ——— The result ———

  /** Plays, then settles. Returns what went wrong with the events that led to it, or an empty text. */
  async findFault(play: (buyer: Buyer) => Promise<void>): Promise<string> {
    const fault = await play(this)
      .then(() => this.settle())
      .catch(({ stack }: Error) => String(stack));
    return fault && [fault, ...this.story].join('\n      ');
  }

  /**
   * Plays on with a good server, until everything has arrived on both devices. Returns what is wrong then with the
   * purchases on a device or on the server.
   */
  async settle(): Promise<string> {
    this.line.isBad = false;
    const faults = new Set<string>();
    for (const player of [...this.players]) {
      if (player !== this.players.at(-1)) await this.changePlayer(player);
      for (let visit = 0; visit < 4; visit++) {
        await this.leave({ goesToOther: true });
        for (let quietMinutes = 0; quietMinutes < 7; quietMinutes++) {
          await this.wait(30);
          if (this.windows.isActive()) quietMinutes = 0;
          this.closeWindows();
          await this.play(30);
        }
        if (visit < 2) continue;
        this.compare(quarvel.user.gold, faults);
        const packs = Math.floor((quarvel.user.gold - START_GOLD) / rewards[PACK]!) % 100;
        const coins = this.world.game.coins - START_COINS;
        if (coins !== packs) faults.add(`${PACK}: delivered ${packs}, ${coins} coins`);
      }
      this.compare(Object(this.line.server.players.byId.get(player)?.tasks.users).gold, faults);
    }
    const unconfirmed = this.payments.orders.filter((order) => this.isKnown(order) && !order.isFinished);
    if (unconfirmed.length > 0) faults.add(`not confirmed: ${unconfirmed.map(({ id }) => id).join(', ')}`);
    const asked = this.payments.dialogs.length;
    if (asked > this.taps) faults.add(`chosen ${this.taps} times, asked to pay ${asked} times`);
    return [...faults].join(', ');
  }

  /** Compares the delivered products with the paid ones. */
  private compare(gold: number, faults: Set<string>): void {
    const isOwn = ({ player }: Order) => this.sdk.isInApp || player === this.players.at(-1);
    const paid = this.payments.orders.filter((order) => isOwn(order) && this.isKnown(order));
    for (const [key, reward] of Object.entries(rewards)) {
      const wanted = paid.filter((order) => order.key === key).length;
      const delivered = Math.floor((gold - START_GOLD) / reward) % 100;
      if (delivered !== wanted) faults.add(`${key}: paid ${wanted}, delivered ${delivered}`);
    }
  }

  /** True when the platform has reported the payment, or the game can find it. */
  private isKnown({ reportedAt }: Order): boolean {
    return this.sdk.canFindUnfinished || reportedAt !== undefined;
  }
}
