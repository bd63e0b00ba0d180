import { expect, test, vi } from 'vitest';
import { director } from '../../engine';
import { Messages } from '../core/Messages';
import { DataLoader } from '../data/DataLoader';
import { quarvel } from '../quarvel';
import type { Button } from '../ui/buttons/Button';
import { startToolkit } from '../ui/testing/startToolkit';
import { LanguagesWindow } from './LanguagesWindow';

test('a chosen language reopens the main scene, but a level goes on', async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750, bundles: ['languageswindow'] });
  vi.spyOn(Messages, 'preload').mockImplementation((_language, done) => done?.());
  vi.spyOn(DataLoader, 'save').mockImplementation(() => {});
  const setLanguage = vi.fn();
  const gotoMainScene = vi.fn();
  const next = vi.fn();
  Object.assign(quarvel.settings, { getAvailableLanguages: () => ['en', 'de'], setLanguage });
  Object.assign(quarvel.metha, {
    distract: ({ action }: { action: (done: () => void) => void }) => action(next),
    gotoMainScene,
  });
  const chooseGerman = () =>
    quarvel.windows.open(LanguagesWindow).runForAllChildren((node) => {
      if ((node as Partial<Button>).settings?.text === 'messages:de') (node as Button).action();
    });
  Object.assign(quarvel, { lives: {} });
  Object.assign(quarvel.environment, { isInLevel: () => true });
  chooseGerman();
  expect([setLanguage.mock.lastCall, next.mock.calls.length, gotoMainScene.mock.calls.length]).toEqual([['de'], 1, 0]);
  Object.assign(quarvel.environment, { isInLevel: () => false });
  chooseGerman();
  expect(gotoMainScene).toHaveBeenCalledWith(next);
});
