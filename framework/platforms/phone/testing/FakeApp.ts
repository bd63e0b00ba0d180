import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import { Social } from '../../../social/Social';
import type { SelectSocial } from '../SelectSocial';

/** How the fake app responds. */
export const moods = ['serves', 'refuses', 'breaks', 'is silent'] as const;
export type Mood = (typeof moods)[number];
export type System = 'Android' | 'iPhone';

interface Reply {
  /** Return values when it serves and when it refuses. */
  now?: [unknown, unknown];
  /** Calls back later. */
  later?: (isGood: boolean, ...parameters: never[]) => void;
}

/** The adapter whose methods the app calls. */
const account = () => quarvel.social as SelectSocial;
const codeOf = (isGood: boolean) => (isGood ? Social.CODE_SUCCEED : Social.CODE_FAILED);

const encode = (value: unknown) => encodeURIComponent(JSON.stringify(value));
const player = { id: '17', first_name: 'Ann', name: 'Ann Bee' };
const phone = { deviceName: 'Pear', deviceVersion: '17', advertisingId: 'a phone', langCode: 'lv', appleSocial: true };

/** Responses: Android calls by bridge and method, iOS messages by channel and action. */
const replies: Record<string, Reply> = {
  'LocalStoragePlugin.isInitialized': { now: [true, false] },
  'LocalStoragePlugin.getData': { now: [encode({ saved: 'before' }), ''] },
  'DeviceInfoPlugin.getDeviceName': { now: ['Pebble', ''] },
  'DeviceInfoPlugin.getAndroidVersion': { now: ['14', ''] },
  'AdverstingPlugin.getIdfa': { now: ['a phone', ''] },
  'AppActivityPlugin.getDefaultLanguage': { now: ['lv', ''] },
  'AudioPlugin.sendBatch': {},
  'localStorage.init': {
    later: (isGood) =>
      quarvel.webViewData!.onInit(isGood ? JSON.stringify({ saved: 'bef%20ore' }) : '', isGood ? encode(phone) : '%'),
  },
  'LocalPushesPlugin.scheduleNotification': { now: ['', 'no permission'] },
  'LocalPushesPlugin.cancelNotification': {},
  'localPushes.askPermission': {},
  'localPushes.sendPush': {},
  'localPushes.cancelPush': {},
  'AndroidSocialPlugin.init': { later: () => account().onInit() },
  'AndroidSocialPlugin.refresh': {},
  'AndroidSocialPlugin.isLoggedIn': { now: [true, false] },
  'AndroidSocialPlugin.getUserID': { now: ['17', ''] },
  'AndroidSocialPlugin.getAccessToken': { now: ['secret', ''] },
  'AndroidSocialPlugin.aboutMe': { now: [encode({ ...player, picture: { data: { url: 'https%3A%2F%2Fp' } } }), '%'] },
  'AndroidSocialPlugin.login': { later: (isGood) => account().onLogin(codeOf(isGood)) },
  'appleSocial.init': { later: (isGood) => account().onInit(encode(isGood ? { id: '17', token: 'secret' } : {})) },
  'appleSocial.login': {
    later: (isGood) => account().onLogin(codeOf(isGood), encode(isGood ? { id: '17', token: 'secret' } : {})),
  },
  'MessagesPlugin.sendMessageAllVariants': { later: (isGood) => account().onInviteFriends(codeOf(isGood)) },
  'messages.sendMessageAllVariants': { later: (isGood) => account().onInviteFriends(codeOf(isGood)) },
  'ReviewPlugin.requestReview': { later: (isGood) => quarvel.NativeReview!.onRequestReview(isGood ? 'ok' : 'closed') },
};

/** The phone's app around the page, with all its bridges. */
export class FakeApp {
  /** Calls of the game, in order. */
  readonly calls: [name: string, ...parameters: unknown[]][] = [];

  constructor(
    public mood: Mood,
    system: System,
  ) {
    vi.stubGlobal('navigator', { userAgent: system, language: 'en-GB' });
    const bridges = [...new Set(Object.keys(replies).map((name) => name.split('.')[0]!))];
    const isPlugin = (name: string) => name.endsWith('Plugin');
    // On iOS they don't exist at first: the game creates them.
    for (const name of bridges.filter(isPlugin))
      vi.stubGlobal(name, system === 'Android' ? this.offer(name) : undefined);
    if (system === 'Android') return;
    const channels = bridges.filter((name) => !isPlugin(name));
    vi.stubGlobal('webkit', { messageHandlers: Object.fromEntries(channels.map((name) => [name, this.listen(name)])) });
  }

  private listen(channel: string): object {
    return { postMessage: (record: { action: string }) => this.answer(`${channel}.${record.action}`, record) };
  }

  private offer(bridge: string): object {
    const names = Object.keys(replies).filter((name) => name.startsWith(`${bridge}.`));
    return Object.fromEntries(
      names.map((name) => [name.split('.')[1], (...parameters: unknown[]) => this.answer(name, ...parameters)]),
    );
  }

  private answer(name: string, ...parameters: unknown[]): unknown {
    this.calls.push([name, ...parameters]);
    if (this.mood === 'breaks') throw new Error(`${name} is broken`);
    if (this.mood === 'is silent') return undefined;
    const isGood = this.mood === 'serves';
    const { now, later } = replies[name] ?? {};
    if (later) setTimeout(() => later(isGood, ...(parameters as never[])), 0);
    return now?.[isGood ? 0 : 1];
  }
}
