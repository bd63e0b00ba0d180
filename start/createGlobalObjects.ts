import { director, sounds } from '../engine';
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
import { Information } from '../framework/data/Information';
import { Lives } from '../framework/data/Lives';
import { LocalPushes } from '../framework/data/LocalPushes';
import { openStorage } from '../framework/data/openStorage';
import { PlaySession } from '../framework/data/PlaySession';
import { ServerFlags } from '../framework/data/ServerFlags';
import { type ArtResolution, Settings } from '../framework/data/Settings';
import type { Synchronizer } from '../framework/data/sync/Synchronizer';
import { TempGoods } from '../framework/data/TempGoods';
import { User } from '../framework/data/User';
import { VersionChecker } from '../framework/data/VersionChecker';
import { CommunityManager } from '../framework/flow/CommunityManager';
import { EventManager } from '../framework/flow/EventManager';
import { Forces } from '../framework/flow/forces/Forces';
import type { GameModule } from '../framework/flow/GameModule';
import { Metha } from '../framework/flow/Metha';
import { Scenes } from '../framework/flow/scenes/Scenes';
import { MenuBar } from '../framework/hud/MenuBar';
import { SideBar } from '../framework/hud/SideBar';
import { fillSceneHud } from '../framework/hud/views/fillSceneHud';
import { GameSyncer } from '../framework/levels/game/GameSyncer';
import { standIns } from '../framework/levels/standIns';
import { levels } from '../framework/levelsNamespace';
import { PeriodicBonus } from '../framework/minigames/PeriodicBonus';
import { CompetitionPlayers } from '../framework/missions/competition/CompetitionPlayers';
import { CompetitionStatistics } from '../framework/missions/competition/CompetitionStatistics';
import { Table } from '../framework/missions/competition/Table';
import { DailyTasks } from '../framework/missions/DailyTasks';
import { MissionManager } from '../framework/missions/MissionManager';
import type { Statistics } from '../framework/platforms/loadStatistics';
import type { Platform } from '../framework/platforms/Platform';
import { quarvel } from '../framework/quarvel';
import { Audio } from '../framework/resources/Audio';
import { BundleLoader } from '../framework/resources/BundleLoader';
import { engineFiles } from '../framework/resources/engineFiles';
import { WebViewAudioEngine } from '../framework/resources/WebViewAudioEngine';
import type { Chat } from '../framework/social/Chat';
import { FriendsCache } from '../framework/social/FriendsCache';
import { SocialManager } from '../framework/social/SocialManager';
import { registerSocialWindows } from '../framework/social/windows/registerSocialWindows';
import { Payments } from '../framework/store/Payments';
import { PaymentsHistory } from '../framework/store/PaymentsHistory';
import { Promotion } from '../framework/store/Promotion';
import { KeyboardController } from '../framework/ui/KeyboardController';
import { Notification } from '../framework/ui/notification/Notification';
import { SceneProxy } from '../framework/ui/scene/SceneProxy';
import { TooltipManager } from '../framework/ui/tooltip/TooltipManager';
import { WideMode } from '../framework/ui/WideMode';
import { Windows } from '../framework/ui/window/Windows';
import { registerWindows } from '../framework/windows/registerWindows';
import type { community } from './community';
import type { storeServices } from './storeServices';

export interface StartOptions {
  game: GameModule;
  /** Missing in builds without a platform. */
  platform?: Platform;
  /** Missing in builds that sell nothing. */
  store?: typeof storeServices;
  /** Missing in builds without friends. */
  community?: typeof community;
  /** Missing in builds without analytics. */
  statistics?: Statistics;
  /** `ServerSynchronizer` in builds with a game server. */
  Synchronizer: typeof Synchronizer;
  /** Missing in builds without a game server. */
  createChat?: () => Chat;
  resolutions: Record<string, ArtResolution>;
}

/** Creates every service once. The order matters: a constructor may use only the services created above it. */
export function createGlobalObjects(options: StartOptions): void {
  const { config } = quarvel;
  const { game, platform, store, community, statistics, resolutions } = options;
  const services = { ...standIns, ...community?.services, ...game.services };
  game.addMissions?.();
  quarvel.bundleLoader = new BundleLoader(engineFiles);
  quarvel.flags = new Flags();
  quarvel.social = SocialManager.create(platform);
  quarvel.eventBus = new EventEmitter();
  DataLoader.init(openStorage(), config.prefix + quarvel.social.getLocalStoragePreffix());
  quarvel.synchronizer = new options.Synchronizer();
  quarvel.eventLogger = statistics?.createEventLogger() ?? new EventsLogger();
  quarvel.consoleStream = new ConsoleStream();
  quarvel.metha = new Metha();
  quarvel.metha.mainScene = game.mainScene;
  quarvel.playSession = new PlaySession(statistics?.dayReporters);
  quarvel.info = new Information();

  if (!DataLoader.haveSavedData()) {
    console.log('Creating new user');
    quarvel.synchronizer.reset();
  }
  quarvel.user = new User();
  levels.user = quarvel.user;
  quarvel.abTest = new ABTest(quarvel.user.abtest);
  quarvel.scenes = new Scenes();
  quarvel.environment = new Environment();
  quarvel.communityManager = new CommunityManager();
  quarvel.skins = services.createSkins();
  quarvel.windows = new Windows();
  registerWindows(quarvel.windows);
  if (!quarvel.flags.nologin) registerSocialWindows(quarvel.windows);
  community?.registerWindows(quarvel.windows);
  game.registerWindows?.(quarvel.windows);
  if (store) game.registerStoreWindows?.(quarvel.windows);
  quarvel.notification = new Notification();
  quarvel.settings = new Settings(resolutions);
  quarvel.audio = new Audio(WebViewAudioEngine.isApplicable() ? new WebViewAudioEngine() : sounds);
  quarvel.versionChecker = new VersionChecker();
  quarvel.userresult = services.createUserResult();
  quarvel.info.reportPhone();
  quarvel.info.reportUserAgent();
  quarvel.info.reportAppVersion();
  quarvel.info.reportSysLanguage();

  quarvel.firebase = statistics?.createFirebase() ?? new Firebase();
  quarvel.firebase.init();
  quarvel.promotion = new Promotion();
  quarvel.adjust = statistics?.createAdjust() ?? new Adjust();
  quarvel.facebookEventsLogger = statistics?.createFacebookEventsLogger() ?? new FacebookEventsLogger();
  quarvel.friends = new FriendsCache();
  quarvel.invitalbleFriends = new FriendsCache(true);
  quarvel.payments = store?.createPayments(platform) ?? new Payments();
  quarvel.paymentsHistory = store?.createPaymentsHistory() ?? new PaymentsHistory();
  quarvel.localPushes = new LocalPushes();
  levels.progress = services.createProgress();
  levels.episodes = services.createEpisodes();
  levels.gameSyncer = GameSyncer;
  levels.gameScene = game.levelScene ?? game.mainScene;
  levels.createScene = (level, options) => new SceneProxy(levels.gameScene, [game.createGame?.(level, options), level]);
  levels.reset = () => {
    levels.tutorial?.stop();
    SocialManager.begin();
  };

  quarvel.serverFlags = new ServerFlags();
  quarvel.periodicBonus = new PeriodicBonus();
  quarvel.boostersCounter = new BoostersCounter();
  quarvel.gun = services.createGun();
  quarvel.tempGoods = new TempGoods();
  if (config.lives) quarvel.lives = new Lives();
  quarvel.dailyTasks = new DailyTasks();
  quarvel.forces = new Forces();
  quarvel.packManager = store?.createPackManager() ?? new PackManager();
  quarvel.piggyBank = store?.createPiggyBank() ?? new PiggyBank();
  quarvel.subscription = store?.createSubscription();

  levels.friendSorter = services.createFriendSorter();
  levels.friendRequests = services.createFriendRequests();
  quarvel.eventManager = new EventManager();
  quarvel.competitionPlayers = new CompetitionPlayers();
  quarvel.competitionStatistics = new CompetitionStatistics();
  quarvel.bountyManager = services.createBountyManager();
  quarvel.leadersWindowTable = new Table();
  quarvel.dailyCupLeadersWindowTable = new Table();
  quarvel.dailyCup = services.createDailyCup();
  quarvel.weeklyCup = services.createWeeklyCup();
  levels.gameHints = services.createGameHints();
  game.createServices?.();
  quarvel.playButton = services.createPlayButton();
  quarvel.dailyLevel = services.createDailyLevel();
  quarvel.user.reports.calcIdfa();
  quarvel.rewardedAdsManager = platform?.createAds?.() ?? new RewardedAdsManager();

  quarvel.toolbar = services.createToolbar();
  quarvel.sideBar = new SideBar(game.createSideBarIcons?.() ?? []);
  quarvel.menuBar = new MenuBar(game.createMenuBarItems?.() ?? []);
  fillSceneHud();
  quarvel.missionManager = new MissionManager();
  quarvel.exclamation = services.createExclamation();
  quarvel.tooltipManager = new TooltipManager();
  quarvel.chat = (options.createChat ?? services.createChat)();
  quarvel.keyboardController = new KeyboardController();
  quarvel.wideMode = new WideMode();
  quarvel.plot = services.createPlot();
  levels.fps = new FPS(() => director.totalFrames);
}
