import { noop } from '../core/noop';
import { device } from '../core/platform/device';
import { getSystemLanguage } from '../core/platform/getSystemLanguage';
import { findSource } from '../core/platform/sources';
import { read } from '../core/read';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

/** A set of textures in one size. */
export interface ArtResolution {
  id: string;
  /** Size of the textures, where 1 fits a screen with a height of 1334 pixels. */
  scale: number;
  /** True for textures that are made for phones. */
  mobile?: boolean;
  /** True for textures that are made for horizontal screens. */
  horizontal?: boolean;
}

interface SettingsRecord {
  sound: boolean;
  music: boolean;
  vibro?: boolean;
  language?: string;
  fpsMode?: number;
  height?: number;
  manualResolution?: string;
}

const readRecord = read.record({
  sound: read.flag,
  music: read.flag,
  vibro: read.flag,
  language: read.text,
  fpsMode: read.oneOf(-1, 0, 1),
  height: read.amount,
  manualResolution: read.text,
});

const SCENE_HEIGHT = 1334;
/**
 * Penalty for textures below the needed size, compared with those above it: they look bad, while large ones only load
 * longer.
 */
const TOO_SMALL_FACTOR = 100;

/** The player's settings: sound, music, vibration, language. Also selects the resolution of the textures. */
export class Settings {
  static readonly FPS_MODE_AUTO = -1;
  static readonly FPS_MODE_LOW = 0;
  static readonly FPS_MODE_HIGH = 1;
  /** Applies the frame-rate mode. Set by games that draw less in the low mode. */
  static updateFrameRateByFpsMode: (mode: number) => void = noop;

  onChangeSoundListener: () => void = noop;
  onChangeMusicListener: () => void = noop;
  onChangeVibroListener: () => void = noop;
  onChangeLanguageListener: () => void = noop;

  sound = true;
  music = true;
  vibro = true;
  language: string;
  fpsMode = Settings.FPS_MODE_AUTO;
  height?: number;
  private manualResolution?: string;
  private resolution?: string;

  constructor(private readonly resolutions: Record<string, ArtResolution>) {
    const record = readRecord(DataLoader.load(DataLoaderTypes.SETTINGS));
    this.language = this.getDefaultLanguage();
    if (record) this.loadData(record);
    else this.save();
    Settings.updateFrameRateByFpsMode(this.fpsMode);
  }

  getAvailableLanguages(): string[] {
    return quarvel.config.languages;
  }

  /** Returns the device's language. If the game lacks it, or it is English, returns the platform's usual one. */
  getDefaultLanguage(): string {
    const languages = this.getAvailableLanguages();
    const system = getSystemLanguage();
    if (system !== 'en' && languages.includes(system)) return system;
    return quarvel.social.getDefaultLanguages().find((language) => languages.includes(language)) ?? 'en';
  }

  getSaveInfo({ withHeight = false } = {}): SettingsRecord {
    const { sound, music, vibro, language, fpsMode, height } = this;
    return { sound, music, vibro, language, fpsMode, ...(withHeight && { height }) };
  }

  toggleSound(): void {
    this.sound = !this.sound;
    this.save();
    this.onChangeSoundListener();
  }

  toggleMusic(): void {
    this.music = !this.music;
    quarvel.audio.onChangeMusic();
    this.save();
    this.onChangeMusicListener();
  }

  toggleVibro(): void {
    this.vibro = !this.vibro;
    this.save();
    this.onChangeVibroListener();
  }

  setLanguage(language: string): void {
    this.language = language;
    this.save();
    this.onChangeLanguageListener();
  }

  setFpsMode(mode: number): void {
    this.fpsMode = mode;
    Settings.updateFrameRateByFpsMode(mode);
    this.save();
  }

  /** Returns the id of the resolution for this screen, which stays the same until the page reloads. */
  calcResolution(): string {
    this.resolution ??= this.manualResolution;
    if (this.resolution) return this.resolution;
    const { isNative } = quarvel.config;
    const needed = this.calcHeight() * (isNative ? 1 : Math.min(2, window.devicePixelRatio || 1));
    const cost = ({ scale }: ArtResolution) => {
      const surplus = scale * SCENE_HEIGHT - needed;
      return surplus >= 0 ? surplus : -surplus * TOO_SMALL_FACTOR;
    };
    const candidates = this.listResolutions().sort((a, b) => a.scale - b.scale);
    this.resolution = candidates.reduce((best, next) => (cost(next) < cost(best) ? next : best)).id;
    return this.resolution;
  }

  getResolution(): ArtResolution {
    return this.resolutions[this.calcResolution()]!;
  }

  /** Selects a resolution by hand and reloads the page. The next change of any setting resets it. */
  setManualResolution(id: string): void {
    this.manualResolution = id;
    DataLoader.save(DataLoaderTypes.SETTINGS, { ...this.getSaveInfo(), manualResolution: id });
    DataLoader.processSaveQueue();
    location.reload();
  }

  private loadData(record: Partial<SettingsRecord>): void {
    this.sound = record.sound ?? true;
    this.music = record.music ?? true;
    this.vibro = record.vibro ?? true;
    this.fpsMode = record.fpsMode ?? Settings.FPS_MODE_AUTO;
    this.height = record.height;
    this.manualResolution = read.keyOf(this.resolutions)(record.manualResolution);
    if (record.language && this.getAvailableLanguages().includes(record.language)) this.language = record.language;
  }

  private listResolutions(): ArtResolution[] {
    const all = Object.values(this.resolutions);
    const fitting = all.filter(({ mobile = false }) => mobile === device.isMobile);
    return fitting.length ? fitting : all;
  }

  private calcHeight(): number {
    const screenHeight = findSource().smallFrame ? 0 : (window.screen?.height ?? 0);
    const height = quarvel.social.frameHeight ?? Math.max(window.innerHeight, screenHeight);
    if (height !== this.height) {
      this.height = height;
      this.save();
    }
    return height;
  }

  private save(): void {
    DataLoader.save(DataLoaderTypes.SETTINGS, this.getSaveInfo({ withHeight: true }));
    quarvel.synchronizer.addUpdateTask('settings');
  }
}
