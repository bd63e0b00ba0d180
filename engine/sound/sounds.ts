import type { Howl } from 'howler';
import { engineHooks } from '../hooks';
import { addLoader } from '../resources/loaders';
import { LOOP_EDGE_SECONDS } from './musicLoop';

/** A sound that is playing or has played. */
export interface PlayingSound {
  readonly playing: boolean;
  stop(): void;
}

const silence: PlayingSound = { playing: false, stop: () => {} };

interface Music {
  path: string;
  loop: boolean;
  stop(): void;
  setVolume(volume: number): void;
}

/**
 * Plays one piece of music and any number of effects, by the URLs of their files. Browsers mute a page until its first
 * touch: music starts then, earlier effects are dropped. The player library is loaded with the first requested file, so
 * that the page's start doesn't wait for it.
 */
class Sounds {
  private readonly files = new Map<string, { howl: Howl; ready: Promise<void> }>();
  private readonly refused = new Set<string>();
  private music?: Music;
  private musicVolume = 1;
  private paused = false;
  private player?: typeof import('howler');

  constructor() {
    addLoader(/\.(mp3|ogg|wav|m4a)$/i, async (path) => {
      await this.open();
      if (this.player) await this.file(path).ready;
    });
    for (const type of ['focus', 'pointerup'])
      globalThis.addEventListener?.(type, () => this.wake(), { capture: true });
  }

  /** Replaces the current music. */
  playMusic(path: string, { loop = true } = {}): void {
    this.stopMusic();
    this.music = { path, loop, stop: () => {}, setVolume: () => {} };
    if (this.player) this.startMusic(this.music);
    else void this.open();
  }

  stopMusic(): void {
    this.music?.stop();
    this.music = undefined;
  }

  /** From 0 to 1. */
  setMusicVolume(volume: number): void {
    this.musicVolume = Math.min(1, Math.max(0, volume));
    this.music?.setVolume(this.musicVolume);
  }

  playEffect(path: string, { loop = false } = {}): PlayingSound {
    // Doesn't request the file: the first one initialises the audio device, which takes a moment.
    if (!this.device || (this.device.usingWebAudio && this.device.ctx?.state !== 'running')) return silence;
    const file = this.file(path).howl;
    const id = file.play();
    file.loop(loop, id);
    return {
      get playing() {
        return file.playing(id);
      },
      stop: () => {
        file.stop(id);
      },
    };
  }

  /** Suspends all sounds while the game is paused. */
  pause(): void {
    this.paused = true;
    this.device?.ctx?.suspend();
  }

  resume(): void {
    this.paused = false;
    this.wake();
  }

  /** Frees the memory of a sound as soon as it has ended. */
  remove(path: string): void {
    const howl = this.files.get(path)?.howl;
    if (!howl) return;
    this.files.delete(path);
    const unload = () => {
      if (howl.state() !== 'unloaded' && !howl.playing()) howl.unload();
    };
    for (const event of ['end', 'stop']) howl.on(event, unload);
    unload();
  }

  /**
   * Phones suspend or interrupt the audio when another app uses it, such as a phone call. They may refuse to resume it
   * before the next touch.
   */
  private wake(): void {
    const context = this.device?.ctx;
    if (!this.paused && context && context.state !== 'running') context.resume().catch(() => {});
  }

  private get device() {
    return this.player?.Howler;
  }

  /** Without the player library, the game is silent. */
  private async open(): Promise<void> {
    const player = await import('howler').catch(engineHooks.report);
    if (this.player || !player) return;
    this.player = player;
    player.Howler.autoSuspend = false;
    if (this.music) this.startMusic(this.music);
  }

  private startMusic(music: Music): void {
    const { howl, ready } = this.file(music.path);
    void ready.then(() => {
      if (this.music !== music || howl.state() !== 'loaded') return;
      const id = howl.play(addRound(howl));
      howl.loop(music.loop, id);
      howl.volume(this.musicVolume, id);
      music.stop = () => void howl.stop(id);
      music.setVolume = (volume) => void howl.volume(volume, id);
    });
  }

  /** A failed sound is reported once and blocks nobody. The next use requests it again. */
  private file(path: string): { howl: Howl; ready: Promise<void> } {
    const known = this.files.get(path);
    if (known) return known;
    const howl = new this.player!.Howl({ src: [path] });
    const ready = new Promise<void>((resolve) => {
      howl.once('load', () => resolve());
      howl.once('loaderror', (_id, reason) => {
        resolve();
        // Howler also reports an error when a sound is removed while it loads.
        if (this.files.get(path)?.howl !== howl) return;
        if (!this.refused.has(path)) engineHooks.report(new Error(`Sound ${path} failed: ${reason}`));
        this.refused.add(path);
        this.remove(path);
      });
    });
    const file = { howl, ready };
    this.files.set(path, file);
    return file;
  }
}

/**
 * Defines one round of a piece of music as a sprite and returns its name. Howler takes sprites only in its constructor,
 * when the duration isn't known yet.
 */
function addRound(howl: Howl): string {
  const seconds = Math.floor(howl.duration());
  if (!seconds) return '__default';
  const { _sprite: sprites } = howl as unknown as { _sprite: Record<string, [start: number, length: number]> };
  sprites.round = [1000 * LOOP_EDGE_SECONDS, 1000 * seconds];
  return 'round';
}

export const sounds = new Sounds();
