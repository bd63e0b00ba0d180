import { type Bounty, BountyManager } from '../../ads/BountyManager';
import { Random } from '../../core/Random';
import { read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { keepPayable } from '../../data/rewards/payable';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { FriendRequest } from './FriendRequest';

/**
 * The prizes by the number of friends to ask, in drawing order. With `min`, fewer friends are enough. The positions are
 * stored.
 */
const PRIZES: readonly { id: number; gift: Bounty['gift']; friends: number; min?: number }[] = [
  { id: 0, gift: { gold: 5 }, friends: 1 },
  { id: 1, gift: { stars: 1 }, friends: 2, min: 1 },
  { id: 2, gift: { gold: 10 }, friends: 3, min: 1 },
  { id: 3, gift: { lives: 1 }, friends: 4, min: 1 },
  { id: 4, gift: { gold: 15 }, friends: 5, min: 3 },
  { id: 5, gift: { stars: 1 }, friends: 10, min: 3 },
  { id: 6, gift: { gold: 15 }, friends: 10, min: 4 },
  { id: 7, gift: { gold: 10 }, friends: 10, min: 5 },
];

const readFriend = read.record({ id: read.text, avatar: read.text }, 'id');
const readPrize = read.record({ id: read.whole(0), friends: read.list(readFriend) }, 'id', 'friends');
const readRecord = read.record({ when: read.number(), prizes: read.list(readPrize) });

/** Draws prizes for requests to friends twice a day and announces them in the inbox. */
export class SocialBountyManager extends BountyManager {
  /** Kinds of prizes that are drawn. A game can leave some out. */
  static ACTIVE_TYPES: readonly string[] = ['gold', 'lives', 'stars'];

  private readonly interval = parseInterval(quarvel.config.debugMode ? '10 minutes' : '12 hour');
  private when: number;
  private prizes: Bounty[];

  constructor() {
    super();
    const { when = -1, prizes = [] } = readRecord(DataLoader.load(DataLoaderTypes.BOUNTY)) ?? {};
    this.when = Math.min(when, Date.now());
    this.prizes = prizes.flatMap(({ id, friends }) => {
      const row = PRIZES.find((prize) => prize.id === id);
      return row ? [{ id, gift: calcGift(row.gift), friends }] : [];
    });
    quarvel.friends.addFriendsUpdatedListener(() => this.onFriendsUpdated());
  }

  override listPrizes(): readonly Bounty[] {
    return this.prizes;
  }

  override sendIfNeed(): void {
    const { flags, config, friends } = quarvel;
    if (flags.noviral || config.type === 'merge' || friends.listIds().length === 0) return;
    const isFresh = this.refreshPrizes();
    const inbox = levels.friendRequests;
    const announced = inbox.notProcessed.filter(({ type }) => type === FriendRequest.TYPE_BOUNTY_READY);
    if (this.prizes.length === 0 || (announced.length > 0 && !isFresh)) return;
    for (const { id } of announced) inbox.processById(id);
    inbox.add(FriendRequest.createLocal(FriendRequest.SYSTEM_ID, FriendRequest.TYPE_BOUNTY_READY));
  }

  /** Pays and removes the prize in the same save, after the platform has sent the requests. */
  override collect(prize: Bounty): boolean {
    if (!this.prizes.includes(prize)) return false;
    const { user, lives, starChest } = quarvel;
    const { gift } = prize;
    if ('gold' in gift) user.setGold(user.gold + gift.gold, true);
    else if ('lives' in gift) lives?.give(gift.lives, true);
    else starChest?.addStars(gift.stars);
    this.prizes = this.prizes.filter((other) => other !== prize);
    this.save();
    return true;
  }

  override openWindow(request: FriendRequest): void {
    quarvel.windows.open('BountyWindow', request);
  }

  private refreshPrizes(): boolean {
    if (Date.now() - this.when < this.interval) return false;
    const { friendSorter } = levels;
    const rest = [friendSorter.listActiveFriends(), friendSorter.listInactiveFriends()]
      .flatMap((friends) => Random.shuffle(friends))
      .map(({ id, avatar }) => ({ id, avatar }));
    this.prizes = PRIZES.flatMap(({ id, gift, friends, min = friends }) => {
      const isPossible = canGive(gift);
      const isActive = SocialBountyManager.ACTIVE_TYPES.some((type) => type in gift);
      if (rest.length < min || !isPossible || !isActive) return [];
      return [{ id, gift: calcGift(gift), friends: rest.splice(0, friends) }];
    });
    this.save();
    quarvel.localPushes.sendPush('BOUNTY', this.interval);
    return true;
  }

  /** Some platforms send requests only to friends who play. */
  private onFriendsUpdated(): void {
    if (!quarvel.social.asksPlayersOnly) return;
    this.prizes = this.prizes
      .map((prize) => ({ ...prize, friends: prize.friends.filter(({ id }) => quarvel.friends.inApp(id)) }))
      .filter(({ id, friends }) => friends.length >= (PRIZES.find((prize) => prize.id === id)?.min ?? 1));
    this.save(this.when);
  }

  private save(when = Date.now()): void {
    this.when = when;
    const prizes = this.prizes.map(({ id, friends }) => ({ id, friends }));
    DataLoader.save(DataLoaderTypes.BOUNTY, { when, prizes });
  }
}

function canGive(gift: Bounty['gift']): boolean {
  if ('lives' in gift) return quarvel.lives !== undefined;
  if ('stars' in gift && !quarvel.config.results) return false;
  return keepPayable(gift) !== undefined;
}

function calcGift(gift: Bounty['gift']): Bounty['gift'] {
  const factor = quarvel.social.bountyFactor;
  if ('gold' in gift) return { gold: gift.gold * factor };
  return 'lives' in gift ? { lives: gift.lives * factor } : { stars: gift.stars * factor };
}
