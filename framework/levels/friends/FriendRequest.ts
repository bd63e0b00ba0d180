import { noop } from '../../core/noop';
import { levels } from '../../levelsNamespace';
import { dailyTaskTypes } from '../../missions/dailyTaskTypes';
import { quarvel } from '../../quarvel';
import { type Gift, REQUEST_TYPES, type RequestType } from './requestTypes';

export type RequestId = string | number;

export interface FriendRequestRecord {
  id: RequestId;
  /** The sender's id on the platform. */
  from: RequestId;
  type: number;
  /** True for a request that was made on this device and is unknown to the server. */
  fake?: boolean;
}

/** One entry of the inbox: a friend's question or present, or a notice of the game itself. */
export class FriendRequest {
  static readonly TYPE_ASK_LIVE = 0;
  static readonly TYPE_ASK_HELP_LIVE = 4;
  static readonly TYPE_ASK_HELP_STAR = 6;
  static readonly TYPE_BOUNTY_READY = 8;
  static readonly TYPE_ASK_HELP_COINS = 9;
  static readonly TYPE_STUCK_HELP_COINS = 14;
  /** Types whose processing counts as helping a friend. */
  static readonly SENT_HELP_REQUESTS: readonly number[] = Object.keys(REQUEST_TYPES)
    .map(Number)
    .filter((type) => REQUEST_TYPES[type]!.isHelp);
  /** Sender of the game's own notices. */
  static readonly SYSTEM_ID = -1;

  readonly id: RequestId;
  readonly from: RequestId;
  readonly type: number;
  readonly fake?: boolean;
  /** Slot for the row: removes it from the window. */
  onRemoveListener: () => void = noop;
  /** Slot for the row: flies the icon to its counter and then calls back. */
  animateCollect: (gift: Gift, done: () => void) => void = (_gift, done) => done();

  constructor({ id, from, type, fake }: FriendRequestRecord) {
    this.id = id;
    this.from = from;
    this.type = type;
    this.fake = fake;
  }

  /** Creates a request on this device. */
  static createLocal(from: RequestId, type: number): FriendRequest {
    return new FriendRequest({ id: `__${Math.floor(Math.random() * 1e15)}`, from, type, fake: true });
  }

  get entry(): RequestType {
    return REQUEST_TYPES[this.type]!;
  }

  getData(): FriendRequestRecord {
    const { id, from, type, fake } = this;
    return { id, from, type, fake };
  }

  /** Answers the request. Where the friend gets a message, nothing happens until the platform has sent it. */
  process(): void {
    const { message } = this.entry;
    if (message) quarvel.social.sendRequest(String(this.from), message, () => this.finish());
    else this.finish();
  }

  /** Dismisses the request without an answer. */
  cancel(): void {
    levels.friendRequests.processById(this.id);
    this.onRemoveListener();
  }

  /**
   * Pays and removes the request in the same save. A row can be tapped again while the platform's dialog is open, so
   * only a request that is still in the inbox counts.
   */
  private finish(): void {
    if (!levels.friendRequests.idInNotProcessed(this.id)) return;
    const { answer, gift, isHelp } = this.entry;
    if (this.type === FriendRequest.TYPE_BOUNTY_READY) {
      quarvel.bountyManager.openWindow(this);
      // Prizes go when their friends leave the game.
      if (!quarvel.bountyManager.listPrizes().length) this.cancel();
      return;
    }
    if (answer !== undefined) levels.friendRequests.sendServerRequest(this.from, answer);
    if (gift) this.pay(gift);
    this.cancel();
    if (isHelp) quarvel.dailyTasks.addProgress(dailyTaskTypes.SEND_FRIEND_HELP);
  }

  /** The counter shows the new amount when the icon has reached it. */
  private pay(gift: Gift): void {
    const { user, lives, starChest, metha } = quarvel;
    if ('gold' in gift) {
      user.setGold(user.gold + gift.gold, true);
      this.animateCollect(gift, () => user.onChangeGold());
    } else if ('lives' in gift) {
      lives?.give(gift.lives, true);
      this.animateCollect(gift, () => lives?.runListeners());
    } else {
      starChest?.addStars(gift.stars);
      if (starChest && !starChest.locked) metha.openWindow({ focus: 'StarChestFriendRequest' }, 'StarChestWindow');
    }
  }
}
