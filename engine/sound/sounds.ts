import { Howl, Howler } from 'howler';
import { engineHooks } from '../hooks';
import { addLoader } from '../resources/loaders';

/** A sound that plays or has played. */
export interface PlayingSound {
  readonly playing: boolean;
  stop(): void;
}

const silence: PlayingSound = { playing: false, stop: () => {} };

/**
 * One piece of music and any number of effects, by the addresses of their files. Browsers keep a page silent until
 * its first touch: the music begins then, effects before it are dropped.
 */
class Sounds {
  private readonly files = new Map<string, { howl: Howl; ready: Promise<void> }>();
  private music?: { file: Howl; id: number };
  private musicVolume = 1;
  private paused = false;

  constructor() {
    Howler.autoSuspend = false;
    addLoader(/\.(mp3|ogg|wav|m4a)$/i, (path) => this.file(path).ready);
    globalThis.addEventListener?.('focus', () => this.wake());
  }

  /** Plays a piece in place of the one before. */
  playMusic(path: string, { loop = true } = {}): void {
    this.stopMusic();
    const file = this.file(path).howl;
    const id = file.play();
    file.loop(loop, id);
    file.volume(this.musicVolume, id);
    this.music = { file, id };
  }

  stopMusic(): void {
    this.music?.file.stop(this.music.id);
    this.music = undefined;
  }

  /** From 0 to 1. */
  setMusicVolume(volume: number): void {
    this.musicVolume = Math.min(1, Math.max(0, volume));
    this.music?.file.volume(this.musicVolume, this.music.id);
  }

  playEffect(path: string, { loop = false, volume = 1 } = {}): PlayingSound {
    // Nothing is asked for either: the first file opens the device's sound, which takes a moment.
    if (Howler.usingWebAudio && Howler.ctx?.state !== 'running') return silence;
    const file = this.file(path).howl;
    const id = file.play();
    file.loop(loop, id);
    file.volume(volume, id);
    return {
      get playing() {
        return file.playing(id);
      },
      stop: () => {
        file.stop(id);
      },
    };
  }

  /** Holds everything that sounds, while the game stands still. */
  pause(): void {
    this.paused = true;
    Howler.ctx?.suspend();
  }

  resume(): void {
    this.paused = false;
    this.wake();
  }

  /** Gives the memory of a sound back, as soon as it has fallen silent. */
  remove(path: string): void {
    const howl = this.files.get(path)?.howl;
    if (!howl) return;
    this.files.delete(path);
    const unload = () => {
      if (!howl.playing()) howl.unload();
      else for (const event of ['end', 'stop']) howl.once(event, unload);
    };
    unload();
  }

  /** Some phones put the sound to sleep when another program takes it over. */
  private wake(): void {
    if (!this.paused && Howler.ctx?.state === 'suspended') Howler.ctx.resume();
  }

  /** A sound that can't be had is reported once, and nobody waits for it. */
  private file(path: string): { howl: Howl; ready: Promise<void> } {
    const known = this.files.get(path);
    if (known) return known;
    const howl = new Howl({ src: [path] });
    const ready = new Promise<void>((resolve) => {
      howl.once('load', () => resolve());
      howl.once('loaderror', (_id, reason) => {
        engineHooks.report(new Error(`The sound ${path} can't be played: ${reason}`));
        resolve();
      });
    });
    const file = { howl, ready };
    this.files.set(path, file);
    return file;
  }
}

export const sounds = new Sounds();
