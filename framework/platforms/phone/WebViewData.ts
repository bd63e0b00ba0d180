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

/** The app answers within a moment, or never. */
const TIME_LIMIT = 5000;

/** What an iOS app hands over before the game starts: the texts that it has stored, and what it knows of the phone. */
export class WebViewData {
  localStorageData: Record<string, string> = {};
  sourceApplicationUrl?: string;
  deviceVersion?: string;
  deviceName?: string;
  advertisingId?: string;
  langCode?: string;
  /** The player can log in with his Apple account. */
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

  /** The app calls it with two texts. */
  onInit(stored: string, deviceFacts: string): void {
    this.localStorageData = readTexts(parse(stored)) ?? {};
    for (const [key, text] of Object.entries(this.localStorageData))
      this.localStorageData[key] = decodeWebViewData(text);
    const { appleSocial = false, ...facts } = readFacts(parse(decodeWebViewData(deviceFacts))) ?? {};
    Object.assign(this, facts, { appleSocialAvailable: appleSocial });
    this.onReady();
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch (error) {
    console.log('The app sent what can’t be read', error);
    return undefined;
  }
}

/** An iOS phone may forget what a page has stored; then the app's copy takes its place. */
function restoreSaves(texts: Record<string, string>): void {
  try {
    if (Object.keys(texts).some((key) => localStorage.getItem(key) !== null)) return;
    for (const [key, text] of Object.entries(texts)) localStorage.setItem(key, text);
  } catch (error) {
    console.log('The saves of the app can’t be taken over', error);
  }
}
