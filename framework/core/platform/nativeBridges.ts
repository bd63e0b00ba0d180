/**
 * The objects by which the app on a phone serves the page inside it. In a plain browser none of them exists. What the
 * app can't answer at once it tells later, by a call to the service of ours that asked.
 */
export interface NativeBridges {
  /** The phone's own store of texts. */
  LocalStoragePlugin?: {
    isInitialized(): boolean;
    /** All texts by their keys, as one encoded text. */
    getData(): string;
    getItem?(key: string): string | undefined;
    setItem(key: string, text: string): void;
    removeItem(key: string): void;
    clear?(): void;
  };
  DeviceInfoPlugin?: { getDeviceName(): string; getAndroidVersion(): string };
  AdverstingPlugin?: { getIdfa?(): string | undefined };
  AppActivityPlugin?: { getDefaultLanguage?(): string; closeApplication?(): void };
  AudioPlugin?: { sendBatch(commands: string | readonly object[]): void };

  /** The phone's reminders. Scheduling answers with what went wrong, if anything did. */
  LocalPushesPlugin?: {
    scheduleNotification(title: string, text: string, delay: number, code: number): string | undefined;
    cancelNotification(code: number): void;
  };
  /** The sheet by which a phone shares things. */
  MessagesPlugin?: { sendMessageAllVariants(invitation: string): void };

  /** Statistics: each takes its commands or events as one text. */
  FirebasePlugin?: { sendBatch(commands: string): void };
  /** Follows where players come from. */
  AdjustPlugin?: {
    init(appToken: string, environment: string, logLevel: string): void;
    logEvent(eventToken: string): void;
    logPurchase(eventToken: string, orderId: string, price: number, currency: string): void;
  };

  /** The account of an Android phone. */
  AndroidSocialPlugin?: {
    init(): void;
    refresh(): void;
    login(): void;
    isLoggedIn(): boolean;
    /** Empty for who isn't logged in. */
    getUserID(): string;
    getAccessToken(): string;
    /** An encoded user record. */
    aboutMe(): string;
  };
  FacebookPlugin?: {
    init(): void;
    setListener(listener: object): void;
    login(permissions: unknown): void;
    isLoggedIn(): boolean;
    getUserID(): string;
    getAccessToken(): string;
    dialog(data: string): void;
    api(path: string, method: string, parameters: string, tag: string): void;
    inviteFriendsWithInviteIds(ids: string | undefined, title: string, text: string): void;
    logPurchase(amount: number, currency: string): void;
    logEventsBatch?(events: string): void;
  };
  /** The store's own question for a rating. */
  ReviewPlugin?: { requestReview(): void };

  /** An iOS app has no such objects: it takes records, by a channel for each purpose. */
  webkit?: { messageHandlers?: Record<string, { postMessage(record: object): void } | undefined> };
}

export const nativeBridges = globalThis as NativeBridges;

/** Whether it is our app on iOS: others that show web pages have channels of their own. */
export function isInsideIosApp(): boolean {
  return Boolean(nativeBridges.webkit?.messageHandlers?.localStorage);
}

/** Whether the page runs inside the phone app. */
export function isInsideApp(): boolean {
  const { LocalStoragePlugin, AppActivityPlugin, AudioPlugin } = nativeBridges;
  return Boolean(LocalStoragePlugin || AppActivityPlugin || AudioPlugin) || isInsideIosApp();
}

/** What the app answers is encoded; what can't be decoded stays as it came. */
export function decodeWebViewData(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
