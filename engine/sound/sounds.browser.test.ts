import { Howl, Howler } from 'howler';
import { expect, test, vi } from 'vitest';
import { engineHooks, type PlayingSound, resources, sounds } from '..';

/** Creates a tenth of a second of silence. */
function silence(): string {
  const samples = 800;
  const data = new DataView(new ArrayBuffer(44 + samples));
  const text = (at: number, word: string) => {
    for (let i = 0; i < word.length; i++) data.setUint8(at + i, word.charCodeAt(i));
  };
  text(0, 'RIFF');
  data.setUint32(4, 36 + samples, true);
  text(8, 'WAVEfmt ');
  data.setUint32(16, 16, true);
  data.setUint16(20, 1, true);
  data.setUint16(22, 1, true);
  data.setUint32(24, 8000, true);
  data.setUint32(28, 8000, true);
  data.setUint16(32, 1, true);
  data.setUint16(34, 8, true);
  text(36, 'data');
  data.setUint32(40, samples, true);
  for (let i = 44; i < data.byteLength; i++) data.setUint8(i, 128);
  return `${URL.createObjectURL(new Blob([data], { type: 'audio/wav' }))}#.wav`;
}

/** Starts a looping sound as soon as it can play, and cancels earlier attempts. */
function playEndlessly(path: string): Promise<PlayingSound> {
  const play = () => {
    const effect = sounds.playEffect(path, { loop: true });
    if (!effect.playing) effect.stop();
    expect(effect.playing).toBe(true);
    return effect;
  };
  return vi.waitFor(play, { timeout: 20_000 });
}

test('an effect plays to its end or until it is stopped', async () => {
  const path = silence();
  expect(sounds.playEffect(path).playing).toBe(false);
  // The first requested file initialises the audio device.
  sounds.playMusic(path);
  const effect = await playEndlessly(path);
  sounds.stopMusic();
  expect(effect.playing).toBe(true);
  effect.stop();
  expect(effect.playing).toBe(false);
});

test('the audio returns after a phone call, at the latest with the next touch', async () => {
  const path = silence();
  sounds.playMusic(path);
  (await playEndlessly(path)).stop();
  sounds.stopMusic();
  const state = vi.spyOn(Howler.ctx, 'state', 'get').mockReturnValue('interrupted' as AudioContextState);
  const resume = vi.spyOn(Howler.ctx, 'resume').mockRejectedValue(new Error('Needs a touch'));
  const touch = () => window.dispatchEvent(new PointerEvent('pointerup'));
  sounds.pause();
  touch();
  expect(resume).not.toHaveBeenCalled();
  sounds.resume();
  touch();
  expect(resume).toHaveBeenCalledTimes(2);
  for (const mock of [state, resume]) mock.mockRestore();
  sounds.resume();
});

test('a removed sound plays to its end before its memory is freed', async () => {
  const unload = vi.spyOn(Howl.prototype, 'unload');
  const path = silence();
  sounds.playMusic(path);
  const effect = await playEndlessly(path);
  sounds.stopMusic();
  sounds.remove(path);
  expect([effect.playing, unload.mock.calls.length]).toEqual([true, 0]);
  effect.stop();
  await expect.poll(() => unload).toHaveBeenCalledOnce();
});

test('a sound that is removed while it loads is not reported, and can be loaded again', async () => {
  const report = vi.spyOn(engineHooks, 'report').mockImplementation(() => {});
  const [first, path] = [silence(), silence()];
  sounds.playMusic(first);
  (await playEndlessly(first)).stop();
  sounds.playMusic(path);
  sounds.remove(path);
  (await playEndlessly(path)).stop();
  sounds.stopMusic();
  expect(report).not.toHaveBeenCalled();
  report.mockRestore();
});

test('a failed sound is reported once, blocks nobody, and plays once the network is back', async () => {
  const report = vi.spyOn(engineHooks, 'report').mockImplementation(() => {});
  const path = 'missing.wav';
  await new Promise<void>((resolve) => resources.load([path], { onDone: resolve }));
  sounds.playEffect(path);
  const { open } = XMLHttpRequest.prototype;
  const line = vi.spyOn(XMLHttpRequest.prototype, 'open').mockImplementation(function (this: XMLHttpRequest, method) {
    open.call(this, method, silence(), true);
  });
  (await playEndlessly(path)).stop();
  expect(report).toHaveBeenCalledOnce();
  for (const mock of [line, report]) mock.mockRestore();
});
