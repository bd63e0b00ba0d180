import { calcSource } from '../../core/calcSource';
import { parseInterval } from '../../core/parseInterval';
import { DataLoader } from '../../data/DataLoader';
import { TempGoods } from '../../data/TempGoods';
import { quarvel } from '../../quarvel';
import { openUnderFocus } from './openUnderFocus';
import { FREE_FOCUS, ONSHOW_OR_STARTUP, type Placement } from './Placement';

const LOW_BALANCE = 100;

const isMerge = () => quarvel.config.type === 'merge';

/** What every game of the family does by itself. Of two equally important ones, the earlier goes first. */
export const createCommonPlacements = (): Placement[] => [
  ...keepUpToDate(),
  ...tellWhatIsWrong(),
  ...offerThings(),
  ...showWhatHasChanged(),
];

const keepUpToDate = (): Placement[] => [
  {
    name: 'recalculateFlags',
    at: [...ONSHOW_OR_STARTUP, 'INTERMEDIATE', 'AFTER_GAME_FINISH'],
    action: () => quarvel.flags.update(),
  },
  { name: 'versionCheck', at: ONSHOW_OR_STARTUP, interval: '1 hour', action: () => quarvel.versionChecker.check() },
  { name: 'subscribeBot', at: ['STARTUP'], action: () => quarvel.social.createBot?.() },
  {
    name: 'unlimitedLivesStart',
    at: ONSHOW_OR_STARTUP,
    filter: () => Boolean(quarvel.lives) && !isMerge() && quarvel.user.episode === 0,
    action: () => {
      const { tempGoods, lives } = quarvel;
      if (tempGoods.checkGoodBuyed(TempGoods.UNLIMITED_LIVES)) return;
      tempGoods.buyGood(TempGoods.UNLIMITED_LIVES, parseInterval('3 hours'));
      lives.onBuyUnlimitedLivesListener();
    },
  },
  {
    name: 'friendsCache',
    at: ONSHOW_OR_STARTUP,
    filter: () => quarvel.config.isNative,
    action: () => {
      quarvel.friends.reload();
      quarvel.invitalbleFriends.reload();
    },
  },
  { name: 'localPushes', at: ONSHOW_OR_STARTUP, action: () => quarvel.localPushes.onShow() },
  {
    name: 'sync',
    at: ['ONSHOW_NO_FOCUS_CHECK'],
    interval: '30 seconds',
    action: () => quarvel.synchronizer.syncWhenReady(),
  },
  { name: 'bounty', at: [...ONSHOW_OR_STARTUP, 'INTERMEDIATE'], action: () => quarvel.bountyManager.sendIfNeed() },
];

const tellWhatIsWrong = (): Placement[] => [
  {
    name: 'syncClientSessionExpiredWindow',
    at: FREE_FOCUS,
    priority: 10_000,
    filter: () => quarvel.synchronizer.needClientSessionExpiredWindow(),
    action: () => quarvel.synchronizer.showClientSessionExpiredWindow(),
  },
  {
    name: 'versionCheckAlert',
    at: FREE_FOCUS,
    priority: 10,
    filter: () => quarvel.versionChecker.needUpdate(),
    action: () => openUnderFocus('VersionChecker.Alert', 'NewVersionWindow'),
  },
  {
    name: 'localstorageDisabled',
    at: ['FREE_FOCUS_MAIN'],
    priority: 6,
    filter: () => !DataLoader.enabled && !DataLoader.alerted,
    action: () => {
      DataLoader.alerted = true;
      openUnderFocus('LocalStorageDisabledWindow', 'LocalStorageDisabledWindow');
    },
  },
];

const offerThings = (): Placement[] => [
  {
    name: 'xsollaLoginWindow',
    at: ['FREE_FOCUS_MAIN'],
    interval: '3 day',
    filter: () => calcSource() === 'xsolla' && !quarvel.social.isLoggedIn() && quarvel.user.haveTmpId(),
    action: () => openUnderFocus('xsollaLogin', 'FbConnectWindow'),
  },
  {
    name: 'communityManagerReward',
    at: ['FREE_FOCUS_MAIN'],
    priority: 9,
    interval: '10 minutes',
    filter: () => quarvel.communityManager.isRewardAvailable(),
    action: () => quarvel.communityManager.receiveReward(),
  },
  {
    name: 'packManagerLowBalance',
    at: ['FREE_FOCUS_MAIN'],
    priority: 3,
    interval: isMerge() ? '3 day' : '5 minute',
    filter: () => quarvel.packManager.isAvailable() && quarvel.user.gold < LOW_BALANCE,
    action: () => openUnderFocus('showPackWindow', 'PackWindow'),
  },
  {
    name: 'packManager',
    at: ['FREE_FOCUS_MAIN'],
    priority: 3,
    interval: '3 day',
    filter: () => quarvel.packManager.isAvailable() && quarvel.user.gold >= LOW_BALANCE,
    action: () => openUnderFocus('showPackWindow', 'PackWindow'),
  },
  {
    name: 'interstitialMerge',
    at: FREE_FOCUS,
    interval: '30 minutes',
    filter: isMerge,
    action: () => quarvel.rewardedAdsManager.showInterstitial(),
  },
  {
    name: 'unlimitedLivesWindow',
    at: FREE_FOCUS,
    filter: () => Boolean(quarvel.lives) && quarvel.environment.isMainScene(),
    action: () => quarvel.tempGoods.displayPromotionOnFinish(),
  },
  {
    name: 'nativeCheckConnection',
    at: ['FREE_FOCUS_MAIN'],
    interval: '7 days',
    filter: () => {
      const { config, social, user } = quarvel;
      const rule = isMerge() ? { episode: 0, level: 5 } : { episode: 1, level: 2 };
      return config.isNative && !social.isLoggedIn() && user.checkAvailable(rule);
    },
    action: () => {
      const { metha, social } = quarvel;
      metha.display({ focus: 'nativeCheckConnection', action: (next) => social.checkConnection(next, next) });
    },
  },
  {
    name: 'loginPlacementCheckConnection',
    at: FREE_FOCUS,
    filter: () => quarvel.social.wantsLoginNow(),
    action: () => quarvel.social.checkConnection(),
  },
];

const showWhatHasChanged = (): Placement[] => [
  {
    name: 'sideBarRefresh',
    at: FREE_FOCUS,
    priority: 6,
    filter: () => quarvel.environment.isMainScene(),
    action: () => quarvel.sideBar.refreshAllIcons(),
  },
  {
    name: 'missionFinished',
    at: ['FREE_FOCUS_MAIN'],
    priority: 5,
    filter: () => {
      quarvel.missionManager.removeSilents();
      return Boolean(quarvel.missionManager.anyCompleted());
    },
    action: () => {
      const mission = quarvel.missionManager.anyCompleted();
      if (mission) quarvel.missionManager.displayCompleted(mission);
    },
  },
  {
    name: 'missionManagerProcess',
    at: ['FREE_FOCUS_MAIN'],
    priority: 5,
    action: () => quarvel.missionManager.run(),
  },
  {
    name: 'missionStarted',
    at: ['FREE_FOCUS_MAIN'],
    priority: 5,
    filter: () => Boolean(quarvel.missionManager.pendingStartWindow()),
    action: () => quarvel.missionManager.showStartWindow(),
  },
  {
    name: 'sceneChangeSize',
    at: FREE_FOCUS,
    filter: () => quarvel.scenes.hasPendingSize(),
    action: () => quarvel.scenes.applyPendingSize(),
  },
  {
    name: 'sideBarForce',
    at: ['FREE_FOCUS_MAIN'],
    filter: () => Boolean(quarvel.sideBar.findIconWithForce()),
    action: () => quarvel.sideBar.showAnyForce(),
  },
  {
    name: 'displaySceneIntro',
    at: FREE_FOCUS,
    priority: -1000,
    filter: () => Boolean(quarvel.scenes.runningScene()?.needDisplayIntro) && !quarvel.flags.introDisabled,
    action: () => quarvel.scenes.runningScene()?.playIntro(),
  },
];
