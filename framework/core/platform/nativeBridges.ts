/**
 * Objects by which the phone app serves the page inside it; missing in a plain browser. Results that take time arrive
 * later, as a call to the service that asked.
 */
export interface NativeBridges {
  /** The app's own key-value storage. */
  LocalStoragePlugin?: {
    isInitialized(): boolean;
    /** Returns all texts by their keys, as one URL-encoded JSON text. */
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

  /** The phone's local notifications. `scheduleNotification` returns an error text, if any. */
  LocalPushesPlugin?: {
    scheduleNotification(title: string, text: string, delay: number, code: number): string | undefined;
    cancelNotification(code: number): void;
  };
  /** The phone's share sheet. */
  MessagesPlugin?: { sendMessageAllVariants(invitation: string): void };

  /** Analytics; takes its commands as one JSON text. */
  FirebasePlugin?: { sendBatch(commands: string): void };
  /** Attribution: reports from which ad a player came. */
  AdjustPlugin?: {
    init(appToken: string, environment: string, logLevel: string): void;
    logEvent(eventToken: string): void;
    logPurchase(eventToken: string, orderId: string, price: number, currency: string): void;
  };

  /** The player's account on an Android phone. */
  AndroidSocialPlugin?: {
    init(): void;
    refresh(): void;
    login(): void;
    isLoggedIn(): boolean;
    /** Returns an empty string when nobody is logged in. */
    getUserID(): string;
    getAccessToken(): string;
    /** Returns the player's record as URL-encoded JSON. */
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
  AdMobPlugin?: { cache(type: string): void; show(type: string): void };
  Yodo1AdsPlugin?: { init(appKey: string): void; show(type: string): void };
  /** The phone's store. Results arrive as calls of `quarvel.payments`. */
  PurchasesPlugin?: {
    init(): void;
    refresh(type: 'consumable' | 'subscription'): void;
    hasProductByName(name: string): boolean;
    purchase(name: string): void;
    restore?(): void;
    requestStoreProduct?(): void;
    getSubscriptionsTokens?(): string;
    /** Looks for a paid purchase that isn't among the consumed orders. */
    compensate?(consumed: string): void;
  };
  /** The store's dialog for a rating. */
  ReviewPlugin?: { requestReview(): void };

  /** On iOS there are no such objects: the app takes messages, on one channel for each purpose. */
  webkit?: { messageHandlers?: Record<string, { postMessage(record: object): void } | undefined> };
}

export const nativeBridges = globalThis as NativeBridges;

/** True in our own iOS app. Other apps that show web pages have `webkit` channels too, but not this one. */
export function isInsideIosApp(): boolean {
  return Boolean(nativeBridges.webkit?.messageHandlers?.localStorage);
}

/** True when the page runs inside the phone app. */
export function isInsideApp(): boolean {
  const { LocalStoragePlugin, AppActivityPlugin, AudioPlugin } = nativeBridges;
  return Boolean(LocalStoragePlugin || AppActivityPlugin || AudioPlugin) || isInsideIosApp();
}

/** Decodes a URL-encoded result of the app; returns it unchanged when it can't be decoded. */
export function decodeWebViewData(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
