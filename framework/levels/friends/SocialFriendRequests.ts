import { throwAsync } from '../../core/errors/throwAsync';
import { type Reader, read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import { whenAllInitialized } from '../../core/whenAllInitialized';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import { FriendRequests } from '../FriendRequests';
import { createFakeRequests } from './createFakeRequests';
import { FriendRequest, type RequestId } from './FriendRequest';
import { listAvailableTypes } from './requestTypes';

/** Ids go back to the server as they came, as numbers or texts. */
const readRequestId: Reader<RequestId> = (value) => read.whole()(value) ?? (read.text(value) || undefined);
const readAvailableType: Reader<number> = (value) => listAvailableTypes().find((type) => type === value);
const readRecord = read.record({
  notProcessed: read.list(
    read.record(
      { id: readRequestId, from: readRequestId, type: readAvailableType, fake: read.flag },
      'id',
      'from',
      'type',
    ),
  ),
});
const readAnswer = read.list(
  read.record({ id: readRequestId, fromUserId: readRequestId, type: readAvailableType }, 'id', 'fromUserId', 'type'),
);

const TIMER_MS = 60_000;

/** The inbox: what friends have sent through the game server, and requests made on this device. */
export class SocialFriendRequests extends FriendRequests {
  static readonly RELOAD_INTERVAL = parseInterval('10 minutes');

  override notProcessed: FriendRequest[];
  /** Id of the newest request when the player last opened the inbox. */
  private lastViewed = read.text(DataLoader.load(DataLoaderTypes.LAST_VIEWED_FRIEND_REQUEST));
  private lastServerReload = 0;
  /** Number of the last request to the server. */
  private lastRequest = 0;

  constructor() {
    super();
    const { notProcessed = [] } = readRecord(DataLoader.load(DataLoaderTypes.FRIEND_REQUESTS)) ?? {};
    this.notProcessed = notProcessed.map((record) => new FriendRequest(record));
    if (quarvel.flags.noviral) this.deleteFakeRequests();
    const update = () => {
      this.serverReload();
      createFakeRequests(this);
    };
    // `serverReload` needs the first synchronisation, which ends before the game is initialised.
    whenAllInitialized(update);
    setInterval(update, TIMER_MS);
  }

  /** Loads the requests from the server, at most once in ten minutes. */
  serverReload(): void {
    if (Date.now() - this.lastServerReload > SocialFriendRequests.RELOAD_INTERVAL) this.reload();
  }

  override reload(): void {
    if (!quarvel.synchronizer.synced) return;
    this.lastServerReload = Date.now();
    const retryWithinOneMinute = () => {
      this.lastServerReload = 0;
    };
    const request = ++this.lastRequest;
    // Answers can overtake each other. An older one would return presents that the player has taken since.
    const onAnswer = (answer: unknown) => {
      if (request === this.lastRequest) this.onServerLoad(answer);
    };
    quarvel.restClient.get(getPath('getmy'), onAnswer, retryWithinOneMinute);
  }

  override add(...requests: FriendRequest[]): void {
    this.notProcessed.push(...requests);
    this.save();
    this.onChangeListener();
  }

  override hasUnseen(): boolean {
    const newest = this.notProcessed.at(-1);
    return newest !== undefined && String(newest.id) !== this.lastViewed;
  }

  /** Also loads the requests, because the player may have answered some on another device. */
  override markSeen(): void {
    this.reload();
    this.storeSeen();
  }

  private storeSeen(): void {
    const newest = this.notProcessed.at(-1);
    if (!newest) return;
    this.lastViewed = String(newest.id);
    DataLoader.save(DataLoaderTypes.LAST_VIEWED_FRIEND_REQUEST, this.lastViewed);
    this.onChangeListener();
  }

  override processById(id: RequestId): void {
    const request = this.notProcessed.find((other) => other.id === id);
    if (!request) return;
    this.remove([request]);
    if (!request.fake) this.deleteOnServerById(id);
  }

  override sendServerRequest(toUserId: RequestId, type: number): void {
    quarvel.restClient.post(getPath('create'), { toUserId, type });
  }

  override deleteFakeRequests(): void {
    const real = this.notProcessed.filter(({ fake }) => !fake);
    if (real.length === this.notProcessed.length) return;
    this.notProcessed = real;
    this.save();
    this.onChangeListener();
  }

  private onServerLoad(answer: unknown): void {
    const entries = readAnswer(answer);
    if (!entries) {
      throwAsync(`FriendRequests.onServerLoad data type is - ${typeof answer}`);
      return;
    }
    const returned = new Set(entries.map(({ id }) => id));
    const gifts = quarvel.synchronizer.gifts!;
    gifts.keepOffered('friend', [...returned]);
    const isProcessed = (id: RequestId) => gifts.has('friend', id);
    for (const id of returned) if (isProcessed(id)) this.deleteOnServerById(id);
    // The player has answered the missing ones on another device.
    const answered = this.notProcessed.filter(({ id, fake }) => !fake && !returned.has(id));
    if (answered.length > 0) this.remove(answered);
    for (const request of answered) request.onRemoveListener();
    const known = new Set(this.notProcessed.map(({ id }) => id));
    const fresh = entries.filter(({ id }) => !isProcessed(id) && !known.has(id) && known.add(id));
    if (fresh.length) this.add(...fresh.map(({ id, fromUserId: from, type }) => new FriendRequest({ id, from, type })));
    else this.save();
  }

  private remove(requests: readonly FriendRequest[]): void {
    const areSeen = !this.hasUnseen();
    this.notProcessed = this.notProcessed.filter((request) => !requests.includes(request));
    if (areSeen) this.storeSeen();
    this.save();
    this.onChangeListener();
  }

  /** Marks the request as processed until the server has deleted it. `reload` repeats a lost deletion. */
  private deleteOnServerById(id: RequestId): void {
    const { gifts } = quarvel.synchronizer;
    gifts!.add('friend', id, () => quarvel.restClient.post(getPath('delete'), { id }));
  }

  private save(): void {
    const notProcessed = this.notProcessed.map((request) => request.getData());
    DataLoader.save(DataLoaderTypes.FRIEND_REQUESTS, { notProcessed });
  }
}

const getPath = (action: string) => `/friendrequests/${action}/${encodeURIComponent(quarvel.user.id)}/a`;
