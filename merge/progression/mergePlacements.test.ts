import { expect, test } from 'vitest';
import { noop } from '../../framework/core/noop';
import { TakenGifts } from '../../framework/data/sync/TakenGifts';
import { CommunityManager } from '../../framework/flow/CommunityManager';
import { createCommonPlacements } from '../../framework/flow/placements/commonPlacements';
import type { Moment } from '../../framework/flow/placements/Placement';
import { Placements } from '../../framework/flow/placements/Placements';
import { showRewards } from '../../framework/flow/waitingRewards';
import { quarvel } from '../../framework/quarvel';
import { ServerChat } from '../../framework/social/ServerChat';
import { Payments } from '../../framework/store/Payments';
import { addMergeMissions } from '../economy/missions/mergeMissions';
import { TestWorld } from '../model/testing/TestWorld';
import { createMergePlacements } from './mergePlacements';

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
      'showRewards localstorageDisabled sideBarRefresh missionFinished missionManagerProcess missionStarted',
      'minigameNudge packManagerLowBalance packManager runCounterStages helpWithEnergy xsollaLoginWindow stuckwindow',
      'interstitialMerge piggyBankFull subscription subscriptionOffer unlimitedLivesWindow',
      'sideBarForce toolbarForce displayBattlePassWindow sceneChangeSize createShortcut nativeCheckConnection mergeRateWindow',
      'loginPlacementCheckConnection appleRestore appleBuyStoreProduct runSpecialEnergyOffer promotion',
      'sideBarProgress displaySceneIntro',
    ].join(' '),
  );
  expect(list('EMPTY_COUNTER')).toBe(
    ['helpWithEnergy checkCompensatePaymentsCounter', 'displayBattlePassWindow runSpecialEnergyOffer'].join(' '),
  );
});

test('a gift from the support chat is shown only when the island has room and knows its units', () => {
  const world = new TestWorld();
  world.onLoadPage = () => {
    Object.assign(quarvel.environment, { isMainScene: () => true });
    Object.assign(quarvel.synchronizer, { gifts: new TakenGifts() });
    Object.assign(quarvel.scenes, { runningScene: noop });
    Object.assign(quarvel, {
      payments: new Payments(),
      communityManager: new CommunityManager(),
      chat: new ServerChat(),
    });
  };
  world.start();
  addMergeMissions();
  const free = world.game.map.countEmptySlots();
  const give = (code: string, amount: number) => {
    const presents = { unit: [{ code, stage: 1, amount }] };
    (quarvel.chat as ServerChat).acceptGift({ id: code, type: 'chat', text: '', gift: { presents } }, true);
    showRewards();
    world.wait(1);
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
