/** The objects by which the app on a phone serves the page inside it. In a plain browser none of them exists. */
export interface NativeBridges {
  /** The phone's own store of texts. */
  LocalStoragePlugin?: {
    isInitialized(): boolean;
    getData(): string;
    setItem(key: string, text: string): void;
    removeItem(key: string): void;
    clear?(): void;
  };
  DeviceInfoPlugin?: { getDeviceName(): string; getAndroidVersion(): string };
  AdverstingPlugin?: { getIdfa?(): string };
  AppActivityPlugin?: { getDefaultLanguage?(): string; closeApplication?(): void };
  AudioPlugin?: { sendBatch(commands: string | readonly object[]): void };
  /** Statistics: each takes its commands or events as one text. */
  FirebasePlugin?: { sendBatch(commands: string): void };
  FacebookPlugin?: { logEventsBatch?(events: string): void };
  /** Follows where players come from. */
  AdjustPlugin?: {
    init(appToken: string, environment: string, logLevel: string): void;
    logEvent(eventToken: string): void;
    logPurchase(eventToken: string, orderId: string, price: number, currency: string): void;
  };
}

export const nativeBridges = globalThis as NativeBridges;

/** Whether the page runs inside the phone app. */
export function isInsideApp(): boolean {
  return Boolean(nativeBridges.LocalStoragePlugin || nativeBridges.AppActivityPlugin || nativeBridges.AudioPlugin);
}

/** What the app answers is encoded; what can't be decoded stays as it came. */
export function decodeWebViewData(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
