import { castType } from '../core/castType';
import { Messages } from '../core/Messages';
import { appVisibility } from '../core/platform/appVisibility';
import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { throttle } from '../core/time/throttle';
import { quarvel } from '../quarvel';
import { Availables } from './Availables';
import { checkAvailable } from './checkAvailable';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';
import { createPushSender } from './reminders/createPushSender';
import type { PushSender } from './reminders/PushSender';
import { type PushType, pushTypes } from './reminders/pushTypes';

const readData = read.table(read.record({ when: read.time }, 'when'));
const ONSHOW_THROTTLE = 1000;
/** A repeated request is ignored when its time differs by at most this fraction of the delay. */
const TOLERANCE = 0.1;

/** Schedules reminders for the time when the game is closed: full energy, ripe fruit, or a long absence. */
export class LocalPushes {
  static readonly TYPES = pushTypes;
  /** Shortest delay of a reminder: the player is still in the game, or has only just left it. */
  static readonly TIMEOUT_THRESHOLD = parseInterval('1 minute');
  static readonly LETS_PLAY_TIMEOUT = parseInterval('7 days');
  static readonly LETS_PLAY_BEGGINERS_TIMEOUT = parseInterval('1 day');

  /** Due time of each scheduled reminder, by code. */
  private data: Record<string, { when: number }>;
  /** Reminders that were requested before the texts were loaded, with their delay. */
  private readonly queue = new Map<PushType, number>();
  private sender: PushSender;
  /** Language of the scheduled reminders. */
  private language = quarvel.settings.language;

  constructor() {
    this.data = readData(DataLoader.load(DataLoaderTypes.LOCAL_PUSHES)) ?? {};
    this.sender = createPushSender();
    this.sender.askPermission();
    Messages.onInitializedListeners.localPushes = () => {
      this.translate();
      this.processQueue();
    };
  }

  static getByCode(code: number | string): PushType | undefined {
    const names = Object.keys(pushTypes) as PushType[];
    return names.find((name) => pushTypes[name].code === castType(code));
  }

  init(): void {
    const onShow = throttle(ONSHOW_THROTTLE, () => this.onShow());
    appVisibility.on('show', onShow);
    onShow();
  }

  /** Call it after a login: the sender depends on whether the player's id is permanent. */
  initSender(): void {
    this.sender = createPushSender();
  }

  /** Cancels reminders that are due soon and postpones the comeback reminder. */
  onShow(): void {
    this.cancelSoonPushes();
    const { LETS_PLAY_BEGGINERS_TIMEOUT, LETS_PLAY_TIMEOUT } = LocalPushes;
    this.sendPush('LETS_PLAY', checkAvailable(Availables.LETS_PLAY) ? LETS_PLAY_TIMEOUT : LETS_PLAY_BEGGINERS_TIMEOUT);
  }

  /** Schedules a reminder; `delay` is in milliseconds. A repeated request for about the same time is ignored. */
  sendPush(type: PushType, delay: number): void {
    if (delay < LocalPushes.TIMEOUT_THRESHOLD) {
      this.cancelPush(type);
      return;
    }
    if (!Messages.isInitialized()) {
      this.queue.set(type, delay);
      return;
    }
    const { code } = pushTypes[type];
    const when = Date.now() + delay;
    const tolerance = Math.max(TOLERANCE * delay, LocalPushes.TIMEOUT_THRESHOLD);
    const planned = this.data[code]?.when;
    if (planned !== undefined && Math.abs(planned - when) < tolerance) return;
    this.data[code] = { when };
    this.save();
    this.sender.sendPush(type, delay);
  }

  cancelPush(type: PushType): void {
    const { code } = pushTypes[type];
    this.queue.delete(type);
    this.sender.cancelPush(type);
    if (!this.data[code]) return;
    delete this.data[code];
    this.save();
  }

  /** Sends the scheduled reminders again after a change of the language. */
  private translate(): void {
    const { language } = quarvel.settings;
    if (language === this.language) return;
    this.language = language;
    for (const [code, { when }] of Object.entries(this.data)) {
      const type = LocalPushes.getByCode(code);
      const delay = when - Date.now();
      if (type && delay > 0) this.sender.sendPush(type, delay);
    }
  }

  private processQueue(): void {
    const waiting = [...this.queue];
    this.queue.clear();
    for (const [type, delay] of waiting) this.sendPush(type, delay);
  }

  private cancelSoonPushes(): void {
    const soon = Date.now() + LocalPushes.TIMEOUT_THRESHOLD;
    for (const [code, { when }] of Object.entries(this.data)) {
      const type = LocalPushes.getByCode(code);
      if (type && when <= soon) this.cancelPush(type);
    }
  }

  private save(): void {
    DataLoader.save(DataLoaderTypes.LOCAL_PUSHES, this.data);
  }
}
