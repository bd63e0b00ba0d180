import type { PlayingSound } from '../../engine';
import { isInsideApp } from '../core/platform/nativeBridges';
import { quarvel } from '../quarvel';
import type { ResourceItem } from './bundles';
import { processVirtualUrl } from './virtualLinks';

/** Plays sounds: with the browser, or through the phone app. */
export interface SoundPlayer {
  playMusic(path: string, options: { loop: boolean }): void;
  stopMusic(): void;
  setMusicVolume(volume: number): void;
  playEffect(path: string, options: { loop: boolean }): PlayingSound;
}

export interface SoundOptions {
  /** Minimum time between two starts of the same sound, in milliseconds. */
  throttle?: number;
  loop?: boolean;
}

const THROTTLE_AUDIO = 250;
const FADE_STEP = 20;

/** Plays music and sound effects according to the player's settings. */
export class Audio {
  /** The scene's music, also while it is silent. */
  disk?: string;
  muted = false;

  private paused = false;
  private playingDisk?: string;
  private currentFade?: ReturnType<typeof setInterval>;
  private readonly cache = new Map<string, { sound: PlayingSound; startPlaying: number }>();

  constructor(private readonly player: SoundPlayer) {
    const { eventBus } = quarvel;
    eventBus.on('gamePause', () => this.setPaused(true));
    eventBus.on('gameResume', () => this.setPaused(false));
  }

  insertDisk(address: ResourceItem): void {
    this.stopFadeOut();
    const disk = processVirtualUrl(address);
    this.disk = typeof disk === 'string' ? disk : undefined;
    this.onChangeMusic();
  }

  eject(): void {
    this.stopFadeOut();
    this.disk = undefined;
    this.onChangeMusic();
  }

  /** Silences everything while an ad plays. */
  mute(): void {
    this.setMuted(true);
  }

  unmute(): void {
    this.setMuted(false);
  }

  fadeOut(duration = 400): void {
    this.stopFadeOut();
    if (!this.disk) return;
    const steps = Math.max(1, Math.round(duration / FADE_STEP));
    let left = steps;
    this.currentFade = setInterval(() => {
      if (left === 0) {
        this.eject();
        return;
      }
      left--;
      this.setVolume(left / steps);
    }, FADE_STEP);
  }

  setVolume(volume: number): void {
    this.player.setMusicVolume(volume);
  }

  /** Starts or stops the music according to the settings. */
  onChangeMusic(): void {
    const disk = this.canSound() && quarvel.settings.music ? this.disk : undefined;
    if (disk === this.playingDisk) return;
    this.playingDisk = disk;
    if (disk) this.player.playMusic(disk, { loop: true });
    else this.player.stopMusic();
  }

  /** Plays a sound effect. The address may be a path, or a virtual link to several bundles. */
  playSound(
    address: ResourceItem | undefined,
    { throttle = THROTTLE_AUDIO, loop = false }: SoundOptions = {},
  ): PlayingSound | undefined {
    if (!address || !quarvel.settings.sound || !this.canSound()) return undefined;
    const path = processVirtualUrl(address, { useUnusedBundles: true });
    if (typeof path !== 'string') return undefined;
    const now = Date.now();
    const last = this.cache.get(path);
    if (last?.sound.playing && isInsideApp()) last.sound.stop();
    else if (last?.sound.playing && now - last.startPlaying < throttle) return undefined;
    const sound = this.player.playEffect(path, { loop });
    this.cache.set(path, { sound, startPlaying: now });
    return sound;
  }

  stopSound(sound: PlayingSound): void {
    sound.stop();
  }

  private canSound(): boolean {
    return !this.muted && !this.paused;
  }

  private setMuted(muted: boolean): void {
    this.muted = muted;
    this.onChangeMusic();
  }

  private setPaused(paused: boolean): void {
    this.paused = paused;
    this.onChangeMusic();
  }

  private stopFadeOut(): void {
    clearInterval(this.currentFade);
    this.currentFade = undefined;
    this.setVolume(1);
  }
}
