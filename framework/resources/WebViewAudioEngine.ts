import type { PlayingSound } from '../../engine';
import { askApp } from '../core/platform/askApp';
import { device } from '../core/platform/device';
import { nativeBridges } from '../core/platform/nativeBridges';
import { accumulate } from '../core/time/accumulate';
import type { SoundPlayer } from './Audio';

type Command =
  | { action: 'setMusicVolume'; volume: number }
  | { action: 'playMusic' | 'playEffect'; url: string; loop: boolean }
  | { action: 'stopMusic' }
  | { action: 'stopEffect'; url: string };

/** Assumed length of a sound in milliseconds: the app doesn't report its end. */
const FAKE_DURATION = 1000;

/** Plays all sounds through the phone app. Commands of one turn are sent together. */
export class WebViewAudioEngine implements SoundPlayer {
  private batch = new Map<string, Command>();

  static isApplicable(): boolean {
    return Boolean(nativeBridges.AudioPlugin);
  }

  playMusic(url: string, { loop }: { loop: boolean }): void {
    this.add('musicAction', { action: 'playMusic', url, loop });
  }

  stopMusic(): void {
    this.add('musicAction', { action: 'stopMusic' });
  }

  setMusicVolume(volume: number): void {
    const heard = Number.isNaN(Number(volume)) ? 1 : Math.min(1, Math.max(0, volume));
    this.add('setMusicVolume', { action: 'setMusicVolume', volume: heard });
  }

  playEffect(url: string, { loop }: { loop: boolean }): PlayingSound {
    this.add(`effect_${url}`, { action: 'playEffect', url, loop });
    const end = Date.now() + FAKE_DURATION;
    return {
      get playing() {
        return Date.now() < end;
      },
      stop: () => this.add(`effect_${url}`, { action: 'stopEffect', url }),
    };
  }

  /** A later command of the same kind replaces an earlier one. */
  private add(key: string, command: Command): void {
    this.batch.set(key, command);
    this.sendBatch();
  }

  private readonly sendBatch = accumulate(0, () => {
    const commands = [...this.batch.values()];
    this.batch = new Map();
    // An Android app only accepts strings.
    askApp(({ AudioPlugin }) => AudioPlugin?.sendBatch(device.isAndroid ? JSON.stringify(commands) : commands));
  });
}
