import { expect, test } from 'vitest';
import { createCommonPlacements } from '../../framework/flow/placements/commonPlacements';
import type { Moment } from '../../framework/flow/placements/Placement';
import { Placements } from '../../framework/flow/placements/Placements';
import { quarvel } from '../../framework/quarvel';
import { TestWorld } from '../model/testing/TestWorld';
import { createMergePlacements } from './mergePlacements';
import { takeChatPresents } from './takeChatPresents';

test('placements run by priority, whichever list they stand in', () => {
  new TestWorld().start();
  const ran: string[] = [];
  const rows = [...createCommonPlacements(), ...createMergePlacements()];
  const placements = new Placements(
    rows.map((row) => ({ ...row, interval: undefined, filter: undefined, action: () => void ran.push(row.name) })),
  );
  const list = (moment: Moment) => {
    ran.length = 0;
    placements.run(moment);
    return ran.join(' ');
  };
  expect(list('FREE_FOCUS_MAIN')).toBe(
    [
      'syncReloadWindow syncClientSessionExpiredWindow versionCheckAlert syncSocialConnectWindow',
      'communityManagerReward localstorageDisabled sideBarRefresh missionFinished missionManagerProcess missionStarted',
      'minigameNudge packManagerLowBalance packManager runCounterStages showChatPresents helpWithEnergy xsollaLoginWindow stuckwindow',
      'interstitialMerge showClientCompensation piggyBankFull subscription subscriptionOffer unlimitedLivesWindow',
      'sideBarForce toolbarForce displayBattlePassWindow sceneChangeSize createShortcut nativeCheckConnection mergeRateWindow',
      'loginPlacementCheckConnection appleRestore appleBuyStoreProduct runSpecialEnergyOffer promotion',
      'sideBarProgress displaySceneIntro',
    ].join(' '),
  );
  expect(list('EMPTY_COUNTER')).toBe(
    [
      'helpWithEnergy checkCompensatePaymentsCounter showClientCompensation',
      'displayBattlePassWindow runSpecialEnergyOffer',
    ].join(' '),
  );
});

test('a present from the support chat is shown only when the island has room and knows its units', () => {
  const world = new TestWorld();
  world.start();
  const free = world.game.map.countEmptySlots();
  const give = (code: string, amount: number) => {
    quarvel.chatPresents = { reward: { unit: { code, stage: 1, amount } }, onTaken: () => {} };
    takeChatPresents();
    world.wait(1);
    expect([quarvel.chatPresents, quarvel.metha.isFocused()]).toEqual([undefined, false]);
  };
  give('dwarf', free + 1);
  give('dragonmine', 1);
  expect([world.hints, world.openedWindows]).toEqual([
    ['messages:Spawn.nospace', 'messages:RestartWindow.OnError'],
    [],
  ]);
  give('dwarf', free);
  expect(world.openedWindows).toEqual(['RewardWindow']);
});
