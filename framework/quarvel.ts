import type { UnitSyncer } from '../merge/economy/library/UnitSyncer';
import type { UnitSaver } from '../merge/model/UnitSaver';
import type { BountyManager } from './ads/BountyManager';
import type { PackManager } from './ads/PackManager';
import type { PiggyBank } from './ads/PiggyBank';
import type { RewardedAdsManager } from './ads/RewardedAdsManager';
import type { Config } from './core/config/Config';
import type { Environment } from './core/Environment';
import type { EventEmitter } from './core/EventEmitter';
import type { ErrorHandler } from './core/errors/ErrorHandler';
import type { ABTest } from './data/ABTest';
import type { Adjust } from './data/Adjust';
import type { BoostersCounter } from './data/BoostersCounter';
import type { ConsoleStream } from './data/ConsoleStream';
import type { EventsLogger } from './data/EventsLogger';
import type { FacebookEventsLogger } from './data/FacebookEventsLogger';
import type { Firebase } from './data/Firebase';
import type { Flags } from './data/Flags';
import type { Gun } from './data/Gun';
import type { Information } from './data/Information';
import type { Lives } from './data/Lives';
import type { LocalPushes } from './data/LocalPushes';
import type { PlaySession } from './data/PlaySession';
import type { RestClient } from './data/RestClient';
import type { ServerFlags } from './data/ServerFlags';
import type { Settings } from './data/Settings';
import type { Synchronizer } from './data/sync/Synchronizer';
import type { TempGoods } from './data/TempGoods';
import type { User } from './data/User';
import type { VersionChecker } from './data/VersionChecker';
import type { CommunityManager } from './flow/CommunityManager';
import type { EventManager } from './flow/EventManager';
import type { Forces } from './flow/forces/Forces';
import type { Metha } from './flow/Metha';
import type { Plot } from './flow/Plot';
import type { Placements } from './flow/placements/Placements';
import type { Scenes } from './flow/scenes/Scenes';
import type { MenuBar } from './hud/MenuBar';
import type { SideBar } from './hud/SideBar';
import type { Toolbar } from './hud/Toolbar';
import type { DailyLevel } from './levels/DailyLevel';
import type { Exclamation } from './levels/Exclamation';
import type { UserResult } from './levels/UserResult';
import type { PeriodicBonus } from './minigames/PeriodicBonus';
import type { CompetitionPlayers } from './missions/competition/CompetitionPlayers';
import type { CompetitionStatistics } from './missions/competition/CompetitionStatistics';
import type { Table } from './missions/competition/Table';
import type { DailyCup } from './missions/DailyCup';
import type { DailyTasks } from './missions/DailyTasks';
import type { MissionManager } from './missions/MissionManager';
import type { WebViewData } from './platforms/phone/WebViewData';
import type { Audio } from './resources/Audio';
import type { BundleLoader } from './resources/BundleLoader';
import type { Chat, ChatPresents } from './social/Chat';
import type { FriendsCache } from './social/FriendsCache';
import type { Social } from './social/Social';
import type { Payments } from './store/Payments';
import type { PaymentsHistory } from './store/PaymentsHistory';
import type { Promotion } from './store/Promotion';
import type { Subscription } from './store/Subscription';
import type { KeyboardController } from './ui/KeyboardController';
import type { Notification } from './ui/notification/Notification';
import type { SkinManager } from './ui/skins/SkinManager';
import type { TooltipManager } from './ui/tooltip/TooltipManager';
import type { WideMode } from './ui/WideMode';
import type { Windows } from './ui/window/Windows';

/** The services of the running game, made once at start in this order. */
export interface Quarvel {
  // ——— There before the first service ———
  /** What the page and the project settle: type, platform, version. */
  config: Config;
  /** Tells us of errors. */
  errorHandler: ErrorHandler;
  /** Speaks with the game server, where there is one. */
  restClient: RestClient;
  /** The size of the pictures in use; 1 fits a scene 1334 units high. */
  resolutionScale: number;
  /** True once the start is over: every service below stands. */
  allInitialized: boolean;
  /** What an iOS app has told before the start. */
  webViewData?: WebViewData;
  /** The app tells it that the shop has asked the player how he likes the game. */
  NativeReview?: { onRequestReview(result: string): void };
  /** Who asked for the scene that is on its way. What goes wrong meanwhile is often his fault. */
  newSceneStack?: string;

  // ——— The ground ———
  /** Loads and releases resource bundles by use count. */
  bundleLoader: BundleLoader;
  /** What this platform does without: server, shop, friends. */
  flags: Flags;
  /** The platform that hosts the game, its logins and friends; made by one of `platforms/`. */
  social: Social;
  /** Tells everybody of "gamePause", "gameResume", "gameEvent" and other things that concern the whole game. */
  eventBus: EventEmitter;
  /** Keeps the game server's copy of the progress up to date. */
  synchronizer: Synchronizer;
  /** Statistics of what players do. */
  eventLogger: EventsLogger;
  /** Lets support read a player's console. */
  consoleStream: ConsoleStream;
  /** The player is one of our own testers, whose console we read all the time. */
  consoleStreamPermanent?: boolean;
  /** Gives the player's attention to one flow at a time. */
  metha: Metha;
  /** Counts what the player does today. */
  playSession: PlaySession;
  /** Facts about the device and the profile. */
  info: Information;

  // ——— The player and the screen ———
  /** The player: id, rubies, experience, level. */
  user: User;
  /** His group in a running comparison. */
  abTest: ABTest;
  /** Goes from scene to scene. */
  scenes: Scenes;
  /** In which scene and level the player is, and whether he looks. */
  environment: Environment;
  /** Presents that a link from our community promises. */
  communityManager: CommunityManager;
  /** The look of the season. */
  skins: SkinManager;
  /** The stack of open windows. */
  windows: Windows;
  /** Passing notices. */
  notification: Notification;
  /** Sound, music, language. */
  settings: Settings;
  /** Plays music and noises. */
  audio: Audio;
  /** Knows whether a newer game waits. */
  versionChecker: VersionChecker;
  /** Stand-in: stars and scores of played levels, always 0. */
  userresult: UserResult;

  // ——— Platforms, people, shop ———
  firebase: Firebase;
  /** Shows our other games. */
  promotion: Promotion;
  adjust: Adjust;
  facebookEventsLogger: FacebookEventsLogger;
  /** Friends who play, and the player's own name and picture. */
  friends: FriendsCache;
  /** Friends who can be invited. */
  invitalbleFriends: FriendsCache;
  /** Sells products for money, and delivers each exactly once. */
  payments: Payments;
  /** What the player has paid. */
  paymentsHistory: PaymentsHistory;
  /** Reminders on the phone while the game is closed. */
  localPushes: LocalPushes;

  // ——— What the player owns ———
  /** Things that happened once and count for ever. */
  serverFlags: ServerFlags;
  /** A present for every day. */
  periodicBonus: PeriodicBonus;
  boostersCounter: BoostersCounter;
  gun: Gun;
  /** Goods that last for a while, such as unlimited energy. */
  tempGoods: TempGoods;
  /** Energy: what spawning and mining cost. */
  lives: Lives;
  /** Six small tasks a day. */
  dailyTasks: DailyTasks;
  /** Pointing hands and hints that show once. */
  forces: Forces;
  /** Offers starter packs, one after the other. */
  packManager: PackManager;
  /** Collects gold with won levels; players can buy it. */
  piggyBank: PiggyBank;
  /** Daily rewards for a monthly payment; missing in builds that don't sell it. */
  subscription?: Subscription;

  // ——— Events, competitions, the island's cells ———
  /** Says which seasons and sales are on. */
  eventManager: EventManager;
  competitionPlayers: CompetitionPlayers;
  competitionStatistics: CompetitionStatistics;
  /** Stand-in: gifts for requests to friends, never sent. */
  bountyManager: BountyManager;
  /** Who was in which place when the leader board was last shown, and when that of the cup was. */
  leadersWindowTable: Table;
  dailyCupLeadersWindowTable: Table;
  dailyCup: DailyCup;
  /** The server's copy of the island's units; like the next one, only the merge game makes it. */
  unitSyncer: UnitSyncer;
  /** Keeps every unit of the island, cell by cell. */
  unitSaver: UnitSaver;
  /** Stand-in: the level of the day, never active. */
  dailyLevel: DailyLevel;
  /** Adverts that grant a reward, and those between scenes. */
  rewardedAdsManager: RewardedAdsManager;

  // ——— Around the scene ———
  /** The buttons below the main scene. */
  toolbar: Toolbar;
  /** The icons at the side. */
  sideBar: SideBar;
  /** The counters at the top. */
  menuBar: MenuBar;
  /** Runs missions and tells them what happens. */
  missionManager: MissionManager;
  /** Stand-in: praise in the middle of the screen, never shown. */
  exclamation: Exclamation;
  /** Speech bubbles that explain things. */
  tooltipManager: TooltipManager;
  /** Stand-in: the support chat, never with a message. */
  chat: Chat;
  /** What the player has accepted there and not yet seen. */
  chatPresents?: ChatPresents;
  /** What the back key does. */
  keyboardController: KeyboardController;
  /** The shape of the screen: upright, square or lying. */
  wideMode: WideMode;

  // ——— Made when the first resources are there ———
  /** Offers something when nobody has the player's attention. */
  placements: Placements;
  /** Which scene comes when. */
  plot: Plot;
}

/** Reach a service at the moment of the call, as in `quarvel.lives`: while modules load there is none yet. */
export const quarvel = {} as Quarvel;
