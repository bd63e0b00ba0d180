import { PiggyBank } from '../../../framework/ads/PiggyBank';
import { noop } from '../../../framework/core/noop';
import { playerActivity } from '../../../framework/core/platform/playerActivity';
import { Dice } from '../../../framework/core/testing/Dice';
import { BoostersCounter } from '../../../framework/data/BoostersCounter';
import type { RestClient, RestOptions } from '../../../framework/data/RestClient';
import { ServerFlags } from '../../../framework/data/ServerFlags';
import { ServerSynchronizer } from '../../../framework/data/sync/ServerSynchronizer';
import type { ServerState } from '../../../framework/data/sync/SyncIn';
import { TempGoods } from '../../../framework/data/TempGoods';
import { Forces } from '../../../framework/flow/forces/Forces';
import { FakeEpisodes } from '../../../framework/levels/episodes/FakeEpisodes';
import { FriendRequests } from '../../../framework/levels/FriendRequests';
import { GameSyncer } from '../../../framework/levels/game/GameSyncer';
import { levels } from '../../../framework/levelsNamespace';
import { quarvel } from '../../../framework/quarvel';
import { NoSocial } from '../../../framework/social/NoSocial';
import { SocialManager } from '../../../framework/social/SocialManager';
import { GameServer, type Trouble } from '../../../tests/support/GameServer';
import { handClock } from './handClock';
import { createEvents } from './playEvents';

type Callbacks = [onSuccess?: (answer: unknown) => void, onError?: (failure: object) => void, options?: RestOptions];

/** The game gives up a request after this time. Uploads have a longer one of their own. */
const TIMEOUT = 10_000;
const FIRST_ANSWER = 3000;
const whenShown = (callback: () => void) => callback();
/** Durations of a request to the server in milliseconds. */
const ways = [200, 200, 500, 3000, 0.9 * TIMEOUT, 1.5 * TIMEOUT, 9 * TIMEOUT];
const troubles: (Trouble | undefined)[] = ['refuses', 'answers rubbish', 'loses the answer', 'is gone', undefined];

/** Connects a simulated device with a game server. Time and failures are deterministic for a seed. */
export class ServerLine {
  readonly server = new GameServer();
  /** True while requests fail at random. */
  isBad = false;
  /** True while the server doesn't answer at all. */
  isDown = false;
  /** Paths of requests that the server refuses for good. */
  refused?: RegExp;
  /** Paths of requests that reach the server, while their answers are lost. */
  unanswered?: RegExp;
  /** Called when the server's copy has replaced the running island. The game has to restart. */
  onNewIsland: () => void = noop;
  /** Changes the server's copy on its way to the device. */
  changeCopy: (copy: ServerState) => unknown = (copy) => copy;
  /** Number of times that an older copy has replaced the server's newer one. */
  setbacks = 0;
  private furthest = 0;
  /** Requests of the open page that haven't reached the server. */
  private underway = new Set<() => void>();

  private readonly random: Dice;

  constructor(seed: number) {
    this.random = new Dice(seed);
  }

  open(): void {
    levels.episodes = new FakeEpisodes();
    levels.gameSyncer = GameSyncer;
    levels.friendRequests = new FriendRequests();
    levels.reset = SocialManager.begin;
    this.closePage();
    const get = (path: string, ...callbacks: Callbacks) => this.ask('GET', path, undefined, ...callbacks);
    const post = (path: string, data: unknown, ...callbacks: Callbacks) => this.ask('POST', path, data, ...callbacks);
    quarvel.restClient = { get, post } as unknown as RestClient;
    quarvel.social = new NoSocial();
    quarvel.synchronizer = new ServerSynchronizer();
    quarvel.serverFlags = new ServerFlags();
    quarvel.boostersCounter = new BoostersCounter();
    quarvel.forces = new Forces();
    quarvel.tempGoods = new TempGoods();
    Object.assign(quarvel.windows, { reset: noop });
    Object.assign(quarvel.flags, { nologin: true, reset: noop });
    // The models of the previous page must not receive this page's events.
    quarvel.eventBus.purge();
    playerActivity.isPlaying = false;
    Object.assign(quarvel.settings, { getSaveInfo: noop });
    Object.assign(quarvel, {
      paymentsHistory: { isPayer: () => false },
      piggyBank: new PiggyBank(),
      notification: { create: noop },
      abTest: { setGroup: noop },
      scenes: {
        hasPendingSize: () => false,
        isLoaderScene: () => true,
        whenShown,
        reset: noop,
        replaceScene: this.replaceScene.bind(this),
        isRegistered: () => false,
      },
      allInitialized: false,
    });
  }

  compare(): void {
    createEvents();
    const { incoming } = quarvel.synchronizer;
    quarvel.metha.onFocusLostListenerPlacements = () => {
      if (incoming?.needShowReloadWindow()) incoming.showReloadWindow();
    };
    SocialManager.begin();
    handClock.advance(FIRST_ANSWER);
    quarvel.allInitialized = true;
  }

  /** Some requests of a closed page still reach the server. Their responses are dropped. */
  private closePage(): void {
    const underway = [...this.underway];
    this.underway = new Set();
    for (const arrive of underway) if (this.random.random(2) === 0) arrive();
  }

  private replaceScene(_scene: unknown, done: () => void): void {
    this.onNewIsland();
    done();
  }

  private checkCopy(): void {
    const { progressCompare = 0 } = Object(this.server.players.byId.get(quarvel.user.id)?.tasks.users);
    if (progressCompare < this.furthest) this.setbacks++;
    this.furthest = progressCompare;
  }

  /** Replaces the requests of `RestClient` with a call of the server object. */
  private ask(method: string, path: string, data: unknown, ...callbacks: Callbacks): void {
    const [onSuccess = noop, onError = noop, { timeout = TIMEOUT } = {}] = callbacks;
    const body = data === undefined ? undefined : JSON.parse(JSON.stringify(data));
    const trouble = this.chooseTrouble(path);
    const way = this.isBad ? this.random.choose(ways)! : ways[0]!;
    const { underway } = this;
    const end = (finish: () => void) => {
      clearTimeout(timer);
      if (!isOver && underway === this.underway) finish();
      isOver = true;
    };
    const arrive = () => {
      underway.delete(arrive);
      const isRefused = this.refused?.test(path);
      const answer = isRefused ? { status: 403, text: '' } : this.server.take({ method, path, body }, trouble);
      this.checkCopy();
      const isGood = answer?.status === 200 && trouble === undefined;
      const status = answer?.status === 200 ? 0 : answer?.status;
      end(() => (isGood ? onSuccess(this.passOn(JSON.parse(answer.text))) : onError({ status: status ?? 0 })));
    };
    let isOver = false;
    const timer = setTimeout(() => end(() => onError({ status: -1 })), timeout);
    underway.add(arrive);
    setTimeout(arrive, way);
  }

  private chooseTrouble(path: string): Trouble | undefined {
    if (this.isDown) return 'is gone';
    if (this.unanswered?.test(path)) return 'loses the answer';
    return this.isBad ? this.random.choose(troubles) : undefined;
  }

  /** A server may list the parts of its copy in any order. */
  private passOn(answer: unknown): unknown {
    const { sync } = Object(answer) as { sync?: ServerState };
    if (!sync) return answer;
    const parts = Object.fromEntries(this.random.shuffle(Object.entries(sync)));
    return { ...Object(answer), sync: this.changeCopy(parts) };
  }
}
