import { askApp } from '../core/platform/askApp';
import { device } from '../core/platform/device';
import { getSystemLanguage } from '../core/platform/getSystemLanguage';
import { findSource } from '../core/platform/sources';
import { type Reader, read } from '../core/read';
import { accumulate } from '../core/time/accumulate';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';
import { readUserAgent } from './readUserAgent';

type Facts = Record<string, unknown>;

const readFacts: Reader<Facts> = read.table((fact) => fact ?? undefined);

const SEND_DELAY = 5000;
const phones = [
  { flag: 'isAndroid', avatar: '#avatars/android_avatar.png', name: 'Android' },
  { flag: 'isIos', avatar: '#avatars/ios_avatar.png', name: 'iOS' },
] as const;

/** Facts about the device and the player's profile. Each change is sent to the server. */
export class Information {
  data: Facts;
  private diff: Facts = {};

  constructor() {
    this.data = readFacts(DataLoader.load(DataLoaderTypes.INFORMATION)) ?? {};
  }

  setKeyValue(name: string, value: unknown): void {
    if (name === 'resolution' && this.data.resolution) return;
    if (JSON.stringify(value) === JSON.stringify(this.data[name])) return;
    this.data[name] = value;
    this.diff[name] = value;
    this.update();
  }

  /** Sends all facts again, because the server stores them by player id. */
  onChangeUserId(): void {
    this.diff = { ...this.data };
    this.update();
  }

  /** Gives a player without a profile an avatar and a name that match the phone. */
  reportPhone(): void {
    const { config, user, social } = quarvel;
    const phone = phones.find(({ flag }) => device[flag]);
    if (config.isNative && phone && !social.isLoggedIn()) {
      if (!this.data.avatar) this.setKeyValue('avatar', phone.avatar);
      if (!this.data.name) this.setKeyValue('name', `${phone.name}_${user.id.slice(-3)}`);
    }
    const { avatar } = findSource();
    if (avatar) this.setKeyValue('avatar', avatar);
  }

  reportUserAgent(): void {
    const phone = askApp(
      ({ DeviceInfoPlugin: info }) => info && { browser: info.getDeviceName(), version: info.getAndroidVersion() },
    );
    this.setKeyValue('useragent', phone ?? readUserAgent(navigator.userAgent));
  }

  reportAppVersion(): void {
    const { version, source } = quarvel.config;
    this.setKeyValue('appversion', { version, source });
  }

  /** Without WebGL nothing is reported. */
  reportMaxTextureSize(canvas: HTMLCanvasElement): void {
    const gl = canvas.getContext('webgl2');
    if (gl) this.setKeyValue('maxTextureSize', gl.getParameter(gl.MAX_TEXTURE_SIZE));
  }

  reportSysLanguage(): void {
    this.setKeyValue('syslanguage', getSystemLanguage());
  }

  private update(): void {
    DataLoader.save(DataLoaderTypes.INFORMATION, this.data);
    this.send();
  }

  private readonly send = accumulate(SEND_DELAY, () => {
    if (!quarvel.flags.norest) console.log(`Sending information: ${Object.keys(this.diff)}`);
    quarvel.restClient.post(`/info/${encodeURIComponent(quarvel.user.id)}`, this.diff);
    this.diff = {};
  });
}
