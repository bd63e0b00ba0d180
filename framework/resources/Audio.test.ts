import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { PlayingSound } from '../../engine';
import { nativeBridges } from '../core/platform/nativeBridges';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import { Audio, type SoundPlayer } from './Audio';
import { WebViewAudioEngine } from './WebViewAudioEngine';

/** Records what is being played. */
class FakePlayer implements SoundPlayer {
  music = '';
  volume = 1;
  effects: string[] = [];

  playMusic(path: string): void {
    this.music = path;
  }
  stopMusic(): void {
    this.music = '';
  }
  setMusicVolume(volume: number): void {
    this.volume = volume;
  }
  playEffect(path: string): PlayingSound {
    this.effects.push(path);
    return { playing: true, stop: () => void this.effects.push(`no ${path}`) };
  }
}

let player: FakePlayer;
let audio: Audio;

beforeEach(() => {
  makeServices();
  Object.assign(quarvel.settings, { sound: true, music: true });
  player = new FakePlayer();
  audio = new Audio(player);
});
afterEach(() => {
  vi.unstubAllGlobals();
  delete nativeBridges.AudioPlugin;
  delete nativeBridges.AppActivityPlugin;
});

test('music plays while it is switched on and the game is visible', () => {
  audio.insertDisk('sea.mp3');
  const heard = [player.music];
  const change = (run: () => void) => {
    run();
    heard.push(player.music);
  };
  change(() => quarvel.eventBus.trigger('gamePause'));
  change(() => quarvel.eventBus.trigger('gameResume'));
  change(() => audio.mute());
  change(() => audio.unmute());
  quarvel.settings.music = false;
  change(() => audio.onChangeMusic());
  change(() => audio.insertDisk('battle.mp3'));
  quarvel.settings.music = true;
  change(() => audio.onChangeMusic());
  expect(heard).toEqual(['sea.mp3', '', 'sea.mp3', '', 'sea.mp3', '', '', 'battle.mp3']);
});

test('music fades out, and the next track starts at full volume', () => {
  audio.insertDisk('sea.mp3');
  audio.fadeOut();
  vi.advanceTimersByTime(200);
  expect([player.music, player.volume]).toEqual(['sea.mp3', 0.5]);
  vi.advanceTimersByTime(300);
  expect([player.music, player.volume]).toEqual(['', 1]);
});

test('a repeated sound is dropped in a browser and restarted in the phone app', () => {
  const playThrice = () => {
    for (const pause of [100, 300, 0]) {
      audio.playSound('click.mp3');
      vi.advanceTimersByTime(pause);
    }
    return player.effects.splice(0);
  };
  expect(playThrice()).toEqual(['click.mp3', 'click.mp3']);
  nativeBridges.AppActivityPlugin = {};
  expect(playThrice()).toEqual(['no click.mp3', 'click.mp3', 'no click.mp3', 'click.mp3', 'no click.mp3', 'click.mp3']);
  quarvel.settings.sound = false;
  expect([audio.playSound('click.mp3'), player.effects]).toEqual([undefined, []]);
});

test.each(['Android', 'iPhone'])('the %s app gets the commands of one turn together', (userAgent) => {
  vi.stubGlobal('navigator', { userAgent });
  const sendBatch = vi.fn();
  nativeBridges.AudioPlugin = { sendBatch };
  const phone = new Audio(new WebViewAudioEngine());
  phone.insertDisk('sea.mp3');
  phone.playSound('click.mp3');
  phone.playSound('click.mp3');
  phone.setVolume(1.5);
  vi.advanceTimersByTime(1);
  const commands = [
    { action: 'setMusicVolume', volume: 1 },
    { action: 'playMusic', url: 'sea.mp3', loop: true },
    { action: 'playEffect', url: 'click.mp3', loop: false },
  ];
  expect(sendBatch.mock.calls).toEqual([[userAgent === 'Android' ? JSON.stringify(commands) : commands]]);
});
