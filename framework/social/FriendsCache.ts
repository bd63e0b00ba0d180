import { Messages } from '../core/Messages';
import { noop } from '../core/noop';
import { type Reader, read } from '../core/read';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { quarvel } from '../quarvel';
import { bundles } from '../resources/bundles';
import { Social, type SocialUser } from './Social';

export interface Friend {
  id: string;
  name?: string;
  /** URL of the picture. */
  avatar?: string;
}

export interface Player extends Friend {
  self: true;
}

interface FriendsRecord {
  data?: Record<string, Friend>;
  player?: Player;
  when?: number;
}

const person = { id: read.text, name: read.text, avatar: read.text };
const readRecord: Reader<FriendsRecord> = read.record({
  data: read.table(read.record(person, 'id')),
  player: read.record({ ...person, self: read.oneOf(true) }, 'id', 'self'),
  when: read.time,
});

/** Stores names and pictures of the player's friends, and the player's own, so that views needn't ask the platform. */
export class FriendsCache {
  onUserUpdatedListener: () => void = noop;
  /** Called with the player's previous id. */
  readonly playerInfoChangedListeners: Record<string, (oldId: string) => void> = {};

  private readonly onFriendsUpdatedListeners: (() => void)[] = [];
  private readonly key: string;
  private data: Record<string, Friend>;
  private player?: Player;
  private lastUpdateTime: number;

  /** Holds the friends who play, or with `isInvitable` those who can be invited. */
  constructor(private readonly isInvitable = false) {
    this.key = isInvitable ? DataLoaderTypes.INVITABLE_FRIENDS : DataLoaderTypes.FRIENDS;
    const { data = {}, player, when = 0 } = readRecord(DataLoader.load(this.key)) ?? {};
    this.data = data;
    this.player = player;
    this.lastUpdateTime = when;
  }

  /** The player's own entry, called "You" until the platform returns a name. */
  getPlayer(): Player {
    const player = this.player ?? { id: quarvel.user.id, self: true, avatar: bundles.main?.frames.user_avatar };
    return { ...player, name: player.name || Messages.get('Friends.You') };
  }

  getById(id: string): Friend | undefined {
    return this.data[id];
  }

  listIds(): string[] {
    return Object.keys(this.data);
  }

  listFriends(): Friend[] {
    return Object.values(this.data);
  }

  inApp(id: string): boolean {
    return id in this.data;
  }

  haveData(): boolean {
    return this.lastUpdateTime !== 0;
  }

  addFriendsUpdatedListener(listener: () => void): void {
    this.onFriendsUpdatedListeners.push(listener);
  }

  setData(users: readonly SocialUser[]): void {
    const before = this.listIds().length;
    this.data = Object.fromEntries(users.map((user) => [user.id, toFriend(user)]));
    this.lastUpdateTime = Date.now();
    this.save();
    if (this.listIds().length > before) for (const listener of this.onFriendsUpdatedListeners) listener();
  }

  updatePlayerInfo(user: SocialUser): void {
    const before = this.getPlayer();
    this.player = { ...toFriend(user), id: quarvel.user.id, self: true };
    this.save();
    const player = this.getPlayer();
    if (player.id === before.id && player.name === before.name && player.avatar === before.avatar) return;
    this.onUserUpdatedListener();
    for (const listener of Object.values(this.playerInfoChangedListeners)) listener(before.id);
  }

  /** Loads the list from the platform. */
  reload(): void {
    const { social, user } = quarvel;
    const onList = (code: number, users?: SocialUser[]) => {
      // A failed request may come with an empty list: keep the stored friends.
      if (users && (code === Social.CODE_SUCCEED || users.length > 0)) this.setData(users);
      if (!this.isInvitable) user.reports.reportAmountFriends();
    };
    if (!social.isLoggedIn()) {
      if (!this.isInvitable) user.reports.reportAmountFriends();
    } else if (this.isInvitable) social.listInvitableFriends(onList);
    else social.listFriends(onList);
  }

  private save(): void {
    const record: FriendsRecord = { data: this.data, player: this.player, when: this.lastUpdateTime };
    DataLoader.save(this.key, record);
  }
}

function toFriend({ id, first_name: name, picture }: SocialUser): Friend {
  return { id, name, avatar: picture?.data?.url };
}
