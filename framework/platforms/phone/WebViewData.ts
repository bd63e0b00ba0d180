import { noop } from '../../core/noop';
import { decodeWebViewData } from '../../core/platform/nativeBridges';
import { webkitMessage } from '../../core/platform/webkitMessage';
import { read } from '../../core/read';
import { waitNoMore } from '../../core/time/waitNoMore';
import { offerIosBridges } from './offerIosBridges';

const readFacts = read.record({
  sourceApplicationUrl: read.text,
  deviceVersion: read.text,
  deviceName: read.text,
  advertisingId: read.text,
  langCode: read.text,
  appleSocial: read.flag,
});
const readTexts = read.table(read.text);

/** Longest wait for the app, in milliseconds. It answers within a moment, or never. */
const TIME_LIMIT = 5000;

/** Data that an iOS app passes to the game before the start: a copy of the local storage, and facts about the phone. */
export class WebViewData {
  localStorageData: Record<string, string> = {};
  sourceApplicationUrl?: string;
  deviceVersion?: string;
  deviceName?: string;
  advertisingId?: string;
  langCode?: string;
  /** True when a login with an Apple account is possible. */
  appleSocialAvailable = false;
  private onReady: () => void = noop;

  init(callback: () => void): void {
    this.onReady = waitNoMore(TIME_LIMIT, () => {
      restoreSaves(this.localStorageData);
      offerIosBridges(this);
      callback();
    });
    if (!webkitMessage('localStorage', { action: 'init' })) this.onReady();
  }

  /** Called by the app, with two encoded JSON texts. */
  onInit(stored: string, deviceFacts: string): void {
    this.localStorageData = readTexts(parse(stored)) ?? {};
    for (const [key, text] of Object.entries(this.localStorageData))
      try {
        this.localStorageData[key] = decodeURIComponent(text);
      } catch {
        console.log(`LocalStorage key - ${key} decode error.`);
      }
    const { appleSocial = false, ...facts } = readFacts(parse(decodeWebViewData(deviceFacts))) ?? {};
    Object.assign(this, facts, { appleSocialAvailable: appleSocial });
    console.log('WebViewData:', this.deviceName, this.deviceVersion, this.langCode, appleSocial);
    this.onReady();
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch (error) {
    console.log('WebViewData: unreadable data from the app', error);
    return undefined;
  }
}

/** iOS can delete a page's local storage: restore it from the app's copy. */
function restoreSaves(texts: Record<string, string>): void {
  try {
    if (Object.keys(texts).some((key) => localStorage.getItem(key) !== null)) return;
    for (const [key, text] of Object.entries(texts)) localStorage.setItem(key, text);
  } catch (error) {
    console.log('WebViewData: restoring the local storage failed', error);
  }
}
