import { noop } from '../../framework/core/noop';
import { Dice } from '../../framework/core/testing/Dice';
import { ONE_MINUTE } from '../../framework/core/time/durations';
import { TakenGifts } from '../../framework/data/sync/TakenGifts';
import { SocialFriendRequests } from '../../framework/levels/friends/SocialFriendRequests';
import { levels } from '../../framework/levelsNamespace';
import { quarvel } from '../../framework/quarvel';
import { ServerChat } from '../../framework/social/ServerChat';
import type { RewardWindowOptions } from '../../framework/windows/reward/RewardWindow';
import { handClock } from '../../merge/model/testing/handClock';
import { TestWorld } from '../../merge/model/testing/TestWorld';
import { report } from '../report';
import { silently } from '../silently';

const TRIES = 300;
const DEEDS = 60;
/** More than enough to take everything once the server is well. */
const LAST_DEEDS = 500;
const IDS = [1, 2, 3];
/** Rubies in each present. */
const WORTH = 10;
/** Type of a friend's request that brings rubies. */
const SENT_COINS = 13;

type Sender = 'friends' | 'the support team';
type OnAnswer = (answer: unknown) => void;

/** Gives three presents, and forgets each when the game reports that the player has taken it. */
class PresentServer {
  /** True while requests and answers are slow and get lost. */
  isFailing = true;
  /** Number of the open page. Responses to a closed one are dropped. */
  private page = 0;
  private inbox: { id: number; fromUserId: string; type: number }[] = [];
  private readonly chat: { id: string; tag: string; message: string }[] = [];

  constructor(
    private readonly random: Dice,
    sender: Sender,
  ) {
    const message = JSON.stringify({ presents: [{ type: 'gold', amount: WORTH }] });
    if (sender === 'friends') this.inbox = IDS.map((id) => ({ id, fromUserId: 'ann', type: SENT_COINS }));
    else this.chat = IDS.map((id) => ({ id: `${id}`, tag: 'gift', message }));
  }

  get isEmpty(): boolean {
    return this.inbox.length === 0 && this.chat.every(({ tag }) => tag !== 'gift');
  }

  /** Returns the HTTP client of a new page. */
  connect() {
    this.page++;
    return {
      get: (path: string, onSuccess?: OnAnswer, onError?: () => void) => this.request(path, {}, onSuccess, onError),
      post: (path: string, body: { id?: unknown }, onSuccess?: OnAnswer, onError?: () => void) =>
        this.request(path, body, onSuccess, onError),
    };
  }

  /** A request arrives at once, so it counts although the page is killed in the same moment. The answer takes time. */
  private request(path: string, { id }: { id?: unknown }, onSuccess: OnAnswer = noop, onError = noop): void {
    const { page, random, isFailing } = this;
    const end = (callback: () => void, time: number) => setTimeout(() => page === this.page && callback(), time);
    const isLost = () => isFailing && random.random(5) === 0;
    const answer = isLost() ? undefined : this.handle(path, id);
    if (answer === undefined || isLost()) end(onError, 10_000);
    else end(() => onSuccess(answer), isFailing ? random.choose([50, 500, 3000, 9000])! : 100);
  }

  private handle(path: string, id: unknown): unknown {
    if (path.includes('/delete/')) this.inbox = this.inbox.filter((present) => present.id !== id);
    if (path === '/chat/acceptGift') this.chat.find((gift) => gift.id === id)!.tag = 'takengift';
    if (path.includes('/getmy/')) return structuredClone(this.inbox);
    return path.startsWith('/chat/messages/') ? structuredClone(this.chat) : {};
  }
}

function createWorld(server: PresentServer, random: Dice): TestWorld {
  const world = new TestWorld({ player: { gold: 0, level: 12, registered: 1 } });
  world.onWindow = (_name, options) => {
    (options as RewardWindowOptions).onTaken?.();
    quarvel.user.setGold(quarvel.user.gold + WORTH);
  };
  world.onLoadPage = () => {
    Object.assign(quarvel, {
      allInitialized: true,
      consoleStream: { enable: noop, disable: noop },
      friends: { listIds: () => [], getPlayer: () => ({}) },
      paymentsHistory: { classify: () => 1 },
      restClient: server.connect(),
      synchronizer: {
        addUpdateTask: noop,
        synced: true,
        gifts: new TakenGifts(),
        whenUploaded: (callback: () => void) => callback(),
      },
    });
    Object.assign(quarvel.scenes, { runningScene: () => ({ closeAction: noop }) });
    Object.assign(quarvel.environment, { isChatScene: () => true, isMainScene: () => true });
    // The platform's dialog can be confirmed twice, and much later.
    quarvel.social.sendRequest = (_to, _key, onSent = noop) => {
      for (let time = random.random(2); time >= 0; time--) setTimeout(onSent, random.choose([0, 300, 5000]));
    };
    levels.friendRequests = new SocialFriendRequests();
    quarvel.chat = new ServerChat();
  };
  return world;
}

/** Actions of a hasty player. */
const deeds: readonly ((random: Dice) => void)[] = [
  () => levels.friendRequests.markSeen(),
  () => quarvel.chat.load(),
  (random) => {
    const present = random.choose(levels.friendRequests.notProcessed);
    for (let tap = random.random(2); tap >= 0; tap--) present?.process();
  },
  (random) => {
    const chat = quarvel.chat as ServerChat;
    const gift = random.choose(chat.messages.filter(({ tag }) => tag === 'gift'));
    if (!gift) return;
    chat.closing = false;
    for (let tap = random.random(2); tap >= 0; tap--) chat.acceptGift(gift, true);
  },
  // The reward window pays the accepted gift when it closes.
  () => quarvel.chat.listRewards()[0]?.open(),
];

/** Takes the presents while the server fails, and the rest when it is well. Returns the player's rubies. */
function takePresents(sender: Sender, { seed, isKilled }: { seed: number; isKilled: boolean }): number {
  const random = new Dice(seed);
  const server = new PresentServer(random, sender);
  const world = createWorld(server, random);
  world.start();
  for (let deed = 0; deed < DEEDS; deed++) {
    random.choose(deeds)!(random);
    world.wait(random.choose([0, 100, 1100, 5000])!);
    if (isKilled && random.random(15) === 0) world.crash();
  }
  server.isFailing = false;
  // The inbox asks the server every ten minutes.
  world.wait(11 * ONE_MINUTE);
  for (let deed = 0; deed < LAST_DEEDS && !server.isEmpty; deed++) {
    random.choose(deeds)!(random);
    world.wait(1000);
  }
  world.stop();
  return quarvel.user.gold;
}

/** Takes presents with hasty taps and a failing server, and kills the page. Each present must be paid exactly once. */
export function run(): void {
  const wanted = WORTH * IDS.length;
  for (const sender of ['friends', 'the support team'] as const)
    for (const isKilled of [false, true]) {
      const faults: string[] = [];
      for (let seed = 1; seed <= TRIES; seed++) {
        const gold = silently(() => takePresents(sender, { seed, isKilled }));
        if (gold !== wanted) faults.push(`seed ${seed}: ${gold} rubies instead of ${wanted}`);
      }
      report(`presents of ${sender}${isKilled ? ', page killed' : ''}: ${TRIES} tries`, faults);
    }
  handClock.release();
}
