import { director, sounds } from '../engine';
import { BountyManager } from '../framework/ads/BountyManager';
import { PackManager } from '../framework/ads/PackManager';
import { PiggyBank } from '../framework/ads/PiggyBank';
import { RewardedAdsManager } from '../framework/ads/RewardedAdsManager';
import { Environment } from '../framework/core/Environment';
import { EventEmitter } from '../framework/core/EventEmitter';
import { ABTest } from '../framework/data/ABTest';
import { Adjust } from '../framework/data/Adjust';
import { BoostersCounter } from '../framework/data/BoostersCounter';
import { ConsoleStream } from '../framework/data/ConsoleStream';
import { DataLoader } from '../framework/data/DataLoader';
import { EventsLogger } from '../framework/data/EventsLogger';
import { FacebookEventsLogger } from '../framework/data/FacebookEventsLogger';
import { Firebase } from '../framework/data/Firebase';
import { Flags } from '../framework/data/Flags';
import { FPS } from '../framework/data/FPS';
import { Gun } from '../framework/data/Gun';
import { Information } from '../framework/data/Information';
import { Lives } from '../framework/data/Lives';
import { LocalPushes } from '../framework/data/LocalPushes';
import { openStorage } from '../framework/data/openStorage';
import { PlaySession } from '../framework/data/PlaySession';
import { ServerFlags } from '../framework/data/ServerFlags';
import { type ArtResolution, Settings } from '../framework/data/Settings';
import { Synchronizer } from '../framework/data/Synchronizer';
import { TempGoods } from '../framework/data/TempGoods';
import { User } from '../framework/data/User';
import { VersionChecker } from '../framework/data/VersionChecker';
import { CommunityManager } from '../framework/flow/CommunityManager';
import { EventManager } from '../framework/flow/EventManager';
import { Metha } from '../framework/flow/Metha';
import { Plot } from '../framework/flow/Plot';
import { Scenes } from '../framework/flow/scenes/Scenes';
import { DailyLevel } from '../framework/levels/DailyLevel';
import { Exclamation } from '../framework/levels/Exclamation';
import { Episodes } from '../framework/levels/episodes/Episodes';
import { FriendRequests } from '../framework/levels/FriendRequests';
import { FriendSorter } from '../framework/levels/FriendSorter';
import { Progress } from '../framework/levels/Progress';
import { UserResult } from '../framework/levels/UserResult';
import { levels } from '../framework/levelsNamespace';
import { PeriodicBonus } from '../framework/minigames/PeriodicBonus';
import { CompetitionPlayers } from '../framework/missions/CompetitionPlayers';
import { CompetitionStatistics } from '../framework/missions/CompetitionStatistics';
import { DailyCup } from '../framework/missions/DailyCup';
import { DailyTasks } from '../framework/missions/DailyTasks';
import { MissionManager } from '../framework/missions/MissionManager';
import { Missions } from '../framework/missions/Missions';
import { quarvel } from '../framework/quarvel';
import { Audio } from '../framework/resources/Audio';
import { BundleLoader } from '../framework/resources/BundleLoader';
import { engineFiles } from '../framework/resources/engineFiles';
import { WebViewAudioEngine } from '../framework/resources/WebViewAudioEngine';
import { Chat } from '../framework/social/Chat';
import { FriendsCache } from '../framework/social/FriendsCache';
import { SocialManager } from '../framework/social/SocialManager';
import { Payments } from '../framework/store/Payments';
import { PaymentsHistory } from '../framework/store/PaymentsHistory';
import { Promotion } from '../framework/store/Promotion';
import { Notification } from '../framework/ui/notification/Notification';
import { SkinManager } from '../framework/ui/skins/SkinManager';
import { TooltipManager } from '../framework/ui/tooltip/TooltipManager';
import { WideMode } from '../framework/ui/WideMode';
import { Windows } from '../framework/ui/window/Windows';
import { registerWindows } from '../framework/windows/registerWindows';
import { UnitSyncer } from '../merge/economy/library/UnitSyncer';
import { UnitSaver } from '../merge/model/UnitSaver';
import { registerMergeWindows } from '../merge/views/registerMergeWindows';
import { MergeScene } from '../merge/views/scene/MergeScene';
import { standIns } from './standIns';

/**
 * Makes every service once. The order matters: each may use those above it while it is made, and none below. Answers
 * whether the player is new.
 */
export function createGlobalObjects(resolutions: Record<string, ArtResolution>): boolean {
  const { config } = quarvel;
  Missions.initialize();
  quarvel.bundleLoader = new BundleLoader(engineFiles);
  quarvel.flags = new Flags();
  quarvel.social = SocialManager.create();
  quarvel.eventBus = new EventEmitter();
  DataLoader.init(openStorage(), config.prefix + quarvel.social.getLocalStoragePreffix());
  quarvel.synchronizer = new Synchronizer();
  quarvel.eventLogger = new EventsLogger();
  quarvel.consoleStream = new ConsoleStream();
  quarvel.metha = new Metha();
  quarvel.metha.mainScene = MergeScene;
  quarvel.playSession = new PlaySession();
  quarvel.info = new Information();

  const isNew = !DataLoader.haveSavedData();
  if (isNew) {
    console.log('Creating new user');
    quarvel.synchronizer.reset();
  }
  quarvel.user = new User(isNew);
  levels.user = quarvel.user;
  quarvel.abTest = new ABTest(quarvel.user.abtest);
  quarvel.scenes = new Scenes();
  quarvel.environment = new Environment();
  quarvel.communityManager = new CommunityManager();
  quarvel.skins = new SkinManager();
  quarvel.windows = new Windows();
  registerWindows(quarvel.windows);
  registerMergeWindows(quarvel.windows);
  quarvel.notification = new Notification();
  quarvel.settings = new Settings(resolutions);
  quarvel.audio = new Audio(WebViewAudioEngine.isApplicable() ? new WebViewAudioEngine() : sounds);
  quarvel.versionChecker = new VersionChecker();
  quarvel.userresult = new UserResult();
  quarvel.info.reportPhone();
  quarvel.info.reportUserAgent();
  quarvel.info.reportAppVersion();
  quarvel.info.reportSysLanguage();

  quarvel.firebase = new Firebase();
  quarvel.firebase.init();
  quarvel.promotion = new Promotion();
  quarvel.adjust = new Adjust();
  quarvel.facebookEventsLogger = new FacebookEventsLogger();
  quarvel.friends = new FriendsCache();
  quarvel.invitalbleFriends = new FriendsCache(true);
  quarvel.payments = new Payments();
  quarvel.paymentsHistory = new PaymentsHistory();
  quarvel.localPushes = new LocalPushes();
  levels.progress = new Progress();
  levels.episodes = new Episodes();

  quarvel.serverFlags = new ServerFlags();
  quarvel.periodicBonus = new PeriodicBonus();
  quarvel.boostersCounter = new BoostersCounter(isNew);
  quarvel.gun = new Gun();
  quarvel.tempGoods = new TempGoods();
  if (config.lives) quarvel.lives = new Lives(isNew);
  quarvel.dailyTasks = new DailyTasks();
  quarvel.forces = standIns.forces;
  quarvel.packManager = new PackManager();
  quarvel.piggyBank = new PiggyBank();

  levels.friendSorter = new FriendSorter();
  levels.friendRequests = new FriendRequests();
  quarvel.eventManager = new EventManager();
  quarvel.competitionPlayers = new CompetitionPlayers();
  quarvel.competitionStatistics = new CompetitionStatistics();
  quarvel.bountyManager = new BountyManager();
  quarvel.dailyCup = new DailyCup(DailyCup.TYPE_DAILY);
  if (config.type === 'merge') {
    quarvel.unitSyncer = new UnitSyncer();
    quarvel.unitSaver = new UnitSaver();
  }
  quarvel.dailyLevel = new DailyLevel();
  quarvel.user.reports.calcIdfa();
  quarvel.rewardedAdsManager = new RewardedAdsManager();

  quarvel.toolbar = standIns.toolbar;
  quarvel.sideBar = standIns.sideBar;
  quarvel.menuBar = standIns.menuBar;
  quarvel.missionManager = new MissionManager();
  quarvel.exclamation = new Exclamation();
  quarvel.tooltipManager = new TooltipManager();
  quarvel.chat = new Chat();
  quarvel.keyboardController = standIns.keyboardController;
  quarvel.wideMode = new WideMode();
  quarvel.plot = new Plot();
  levels.fps = new FPS(() => director.totalFrames);
  return isNew;
}
