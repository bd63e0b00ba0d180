/*
 * Opens guide windows in a real toolkit and checks their titles, images, closing and effect on the
 * counters. The setup runs once and fills the global quarvel and Game.currentGame, which both
 * tests share. Windows open asynchronously, so each test polls initializedSuccess before it looks
 * at the content. Each test also closes its window, which keeps it from staying open for the next
 * one.
 */
import { beforeAll, expect, test } from 'vitest';
import { director, Sprite } from '../../../engine';
import { finger, play } from '../../../engine/testing/startEngine';
import { missionTypes } from '../../../framework/data/missionTypes';
import { Metha } from '../../../framework/flow/Metha';
import { quarvel } from '../../../framework/quarvel';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import type { Window } from '../../../framework/ui/window/Window';
import { UnitsLibrary } from '../../economy/library/UnitsLibrary';
import { Game } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import { dressGame } from '../../styles/dressGame';
import { registerMergeWindows } from '../registerMergeWindows';

beforeAll(async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750, bundles: ['game', 'guidewindow'], dress: dressGame });
  // The cast hides that this game has a units library and nothing else; a guide that reads another
  // part of the game needs it added here.
  Game.currentGame = { unitsLibrary: new UnitsLibrary() } as Merge;
  quarvel.metha = new Metha();
  registerMergeWindows(quarvel.windows);
  await quarvel.windows.fetchLate();
}, 300_000);

test.each([
  ['CastleGuideWindow', { code: 'wood', stage: 9 }, 'Timber Castle'],
  ['GeneratorGuideWindow', { code: 'woodgenerator', stage: 1 }, 'Ancient Ent'],
  ['CrystalGuideWindow', { code: 'crystal', stage: 1 }, 'Flask of Rainbow'],
  ['InstantWorkerGuideWindow', { code: 'worker', stage: 4 }, 'Mechanical Worker'],
  ['WandsGuideWindow', undefined, 'Royal army'],
  ['BattlePassRulesWindow', undefined, 'Construction Season'],
  ['PurchaseBattlePassRulesWindow', undefined, 'Shopping Season'],
  ['FeastMissionRulesWindow', { type: missionTypes.TYPE_COINS_FEAST, entry: { name: 'CoinsFeast' } }, 'Royal Decree'],
])('%s shows its title and all images, and a tap closes it', async (name, about, title) => {
  // Guides without a subject get undefined as their second argument.
  const window = quarvel.windows.open(name, about) as Window;
  await expect.poll(() => window.initializedSuccess).toBe(true);
  play(2);
  const texts: string[] = [];
  window.runForAllChildren((node) => {
    // A sprite without width fails the test, which catches a picture that has no size.
    if (node instanceof Sprite) expect(node.width).toBeGreaterThan(0);
    if ('text' in node && typeof node.text === 'string') texts.push(node.text);
  });
  // The array must contain the whole title as one text; a longer label that merely includes it
  // doesn't count.
  expect(texts).toContain(title);
  const { width, height } = director.size;
  finger('down', width / 2, height / 2);
  finger('up', width / 2, height / 2);
  expect(window.closed).toBe(true);
});

test('a guide hides the counters of the window below until it closes', async () => {
  const { metha, windows } = quarvel;
  // The counter is registered before the guide opens, so that the same counter can be seen hidden
  // under the guide and shown again after it closes.
  metha.showControlsWhileFocused('MenuBarGoldItem');
  const guide = windows.open('WandsGuideWindow') as Window;
  await expect.poll(() => guide.initializedSuccess).toBe(true);
  expect(metha.controlIsHidden('MenuBarGoldItem')).toBe(true);
  guide.close();
  expect(metha.controlIsHidden('MenuBarGoldItem')).toBe(false);
});
