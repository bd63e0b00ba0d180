/*
 * Checks how Settings picks a language, restores stored values and selects a texture resolution.
 * Each test builds its device through open, which replaces the browser's globals and the services
 * before it creates Settings.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { Settings } from './Settings';
import { FakeStorage } from './testing/FakeStorage';
import { makeServices } from './testing/makeServices';

const key = 'hollowmere_nosocial_settings';
/**
 * At a scene height of 1334 these scales cover 667, 1334 and 2001 pixels.
 */
const resolutions = {
  low: { id: 'low', scale: 0.5 },
  high: { id: 'high', scale: 1 },
  huge: { id: 'huge', scale: 1.5 },
};

function open({ stored = '', language = 'en', height = 1334, preferred = [] as string[] } = {}): Settings {
  // The stubs come first because the constructor already reads the language.
  vi.stubGlobal('navigator', { language, userAgent: '' });
  vi.stubGlobal('window', { innerHeight: height });
  makeServices(new FakeStorage(stored ? { [key]: stored } : {}));
  quarvel.social.getDefaultLanguages = () => preferred;
  quarvel.settings = new Settings(resolutions);
  return quarvel.settings;
}

afterEach(() => {
  vi.unstubAllGlobals();
});

// An available stored language wins, then the device's unless it is English, then the first
// available preferred one, then English.
test.each([
  { language: 'de-AT', speaks: 'de' },
  { language: 'du', speaks: 'nl' },
  { language: 'fi', speaks: 'en' },
  { language: 'en-GB', preferred: ['xx', 'ru'], speaks: 'ru' },
  { language: 'de', stored: '{"language":"fr"}', speaks: 'fr' },
  { language: 'de', stored: '{"language":"gone"}', speaks: 'de' },
])('on a device with language $language the game uses $speaks', ({ speaks, ...device }) => {
  expect(open(device).language).toBe(speaks);
});

test('settings are restored after a restart, and missing ones are on', () => {
  const settings = open({ stored: '{"sound":false,"music":true,"language":"en"}' });
  expect([settings.sound, settings.vibro, settings.fpsMode]).toEqual([false, true, Settings.FPS_MODE_AUTO]);
  settings.toggleVibro();
  // Writes the queued save before a second instance loads it.
  DataLoader.processSaveQueue();
  expect(new Settings(resolutions).getSaveInfo()).toEqual({ ...settings.getSaveInfo(), vibro: false });
});

// At 700, low is 33 pixels short and costs 3300, while high has 634 to spare and costs 634, so
// high wins.
test.each([
  { height: 600, id: 'low' },
  { height: 700, id: 'high' },
  { height: 1334, id: 'high' },
  { height: 1400, id: 'huge' },
])('a screen with a height of $height pixels uses the $id resolution', ({ height, id }) => {
  expect(open({ height }).calcResolution()).toBe(id);
});
