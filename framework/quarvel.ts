import type { BountyManager } from './ads/BountyManager';
import type { PackManager } from './ads/PackManager';
import type { PiggyBank } from './ads/PiggyBank';
import type { RewardedAdsManager } from './ads/RewardedAdsManager';
import type { BusEvents } from './core/BusEvents';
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
import type { Synced } from './data/sync/syncTasks';
import type { TempGoods } from './data/TempGoods';
import type { User } from './data/User';
import type { VersionChecker } from './data/VersionChecker';
import type { CommunityManager } from './flow/CommunityManager';
import type { EventManager } from './flow/EventManager';
import type { Forces } from './flow/forces/Forces';
import type { Metha, Step } from './flow/Metha';
import type { Plot } from './flow/Plot';
import type { Placements } from './flow/placements/Placements';
import type { Scenes } from './flow/scenes/Scenes';
import type { MenuBar } from './hud/MenuBar';
import type { SideBar } from './hud/SideBar';
import type { Toolbar } from './hud/Toolbar';
import type { DailyCup } from './levels/cup/DailyCup';
import type { DailyLevel } from './levels/daily/DailyLevel';
import type { Exclamation } from './levels/Exclamation';
import type { CardSkins, Heroes, SimpleBackground, StarChest } from './levels/gameModels';
import type { PlayButton } from './levels/map/PlayButton';
import type { UserResult } from './levels/UserResult';
import type { PeriodicBonus } from './minigames/PeriodicBonus';
import type { CompetitionPlayers } from './missions/competition/CompetitionPlayers';
import type { CompetitionStatistics } from './missions/competition/CompetitionStatistics';
import type { Table } from './missions/competition/Table';
import type { DailyTasks } from './missions/DailyTasks';
import type { MissionManager } from './missions/MissionManager';
import type { WebViewData } from './platforms/phone/WebViewData';
import type { Audio } from './resources/Audio';
import type { BundleLoader } from './resources/BundleLoader';
import type { Chat } from './social/Chat';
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

/** Opens a bonus round from time to time. */
export interface BonusRoundChest extends Synced<{ event: number }> {
  /** Called when the chest was locked or unlocked. The toolbar sets it. */
  changeLockedListener: () => void;
  /** True while the game offers bonus rounds. */
  isActive(): boolean;
  isLocked(): boolean;
  /** Starts the round. Call it while holding the focus. */
  open: Step;
}

/**
 * The services of the running game. The start creates them once, in this order; a service may use those above it in its
 * constructor, and none below. The merge game declares its own services beside their classes.
 */
export interface Quarvel {
  // ——— Set before the first service ———
  /** Settings of the page and the project: game type, platform, version. */
  config: Config;
  /** Reports errors to the game server. */
  errorHandler: ErrorHandler;
  /** HTTP client of the game server. Does nothing in builds without a server. */
  restClient: RestClient;
  /** Scale of the loaded images; 1 fits a scene 1334 units high. */
  resolutionScale: number;
  /** True when all services below exist. */
  allInitialized: boolean;
  /** Data that the iOS app passes to the page before the start. */
  webViewData?: WebViewData;
  /** Receives the result of the phone store's rating prompt. */
  NativeReview?: { onRequestReview(result: string): void };
  /** Set it to true in the console of a debug page to take screenshots of levels without the gun. */
  screenshotsMode?: boolean;
  /** Set while a scene is loading: the stack of the call that requested it, for error reports. */
  newSceneStack?: string;
  /** Which arguments the last requested scene got, for the error of a level without its data. */
  gameSceneLogs: string[];

  // ——— Foundation ———
  /** Loads resource bundles and releases those that nothing uses. */
  bundleLoader: BundleLoader;
  /** Features that the platform lacks, such as server, payments or friends. */
  flags: Flags;
  /** Adapter of the platform that hosts the game: login, friends, invitations. */
  social: Social;
  eventBus: EventEmitter<BusEvents>;
  /** Uploads changes to the game server and applies newer progress from it. */
  synchronizer: Synchronizer;
  /** Sends analytics events. */
  eventLogger: EventsLogger;
  /** Sends the player's console output to the support team, when the team has asked for it. */
  consoleStream: ConsoleStream;
  /** True for testers, whose console output is always sent. */
  consoleStreamPermanent?: boolean;
  /** The focus manager: lets one flow of windows, scenes or tutorials run at a time. */
  metha: Metha;
  /** Counts the player's actions of a day for the daily reports. */
  playSession: PlaySession;
  /** Facts about the device and the player's profile, for analytics. */
  info: Information;

  // ——— The player and the screen ———
  /** The player's record: id, gold (rubies), experience, level. */
  user: User;
  /** The player's group in a running A/B test. */
  abTest: ABTest;
  /** Switches scenes. */
  scenes: Scenes;
  /** Current scene and level, and whether the page is visible. */
  environment: Environment;
  /** Loads the reward that a link from the game's community promises. */
  communityManager: CommunityManager;
  /** Replaces images and texts during a season. */
  skins: SkinManager;
  /** The stack of open windows. */
  windows: Windows;
  /** Short notices that disappear by themselves. */
  notification: Notification;
  /** Sound, music, language. */
  settings: Settings;
  /** Plays music and sound effects. */
  audio: Audio;
  /** Checks whether a newer version of the game is available. */
  versionChecker: VersionChecker;
  /** The player's best stars and scores on levels. A stand-in in games without them. */
  userresult: UserResult;

  // ——— Platforms, friends, payments ———
  /** Sends analytics events to Firebase. */
  firebase: Firebase;
  /** Advertises our other games. */
  promotion: Promotion;
  /** Reports the events by which advertising campaigns are paid. */
  adjust: Adjust;
  /** Sends analytics events to Facebook. */
  facebookEventsLogger: FacebookEventsLogger;
  /** Friends who play the game, and the player's own name and avatar. */
  friends: FriendsCache;
  /** Friends who can be invited. */
  invitalbleFriends: FriendsCache;
  /** Sells products for money, and delivers each exactly once. */
  payments: Payments;
  /** The player's purchases for money. */
  paymentsHistory: PaymentsHistory;
  /** Schedules phone notifications for the time when the game is closed. */
  localPushes: LocalPushes;

  // ——— The player's possessions ———
  /** Permanent facts about the player, such as "has paid", which hold on all devices. */
  serverFlags: ServerFlags;
  /** The daily gift. */
  periodicBonus: PeriodicBonus;
  /** The player's boosters, by id. */
  boostersCounter: BoostersCounter;
  /** The booster in levels whose shots are sold for money. */
  gun: Gun;
  /** Goods with a time limit, such as unlimited energy. */
  tempGoods: TempGoods;
  /** Energy, which spawning and mining cost. Level games use it as lives; projects without lives lack it. */
  lives: Lives;
  /** The daily goals. */
  dailyTasks: DailyTasks;
  /** Tutorial overlays that point at a control, each shown once. */
  forces: Forces;
  /** Offers the starter packs in turn. */
  packManager: PackManager;
  /** Collects gold that the player can buy. */
  piggyBank: PiggyBank;
  /** Daily rewards for a monthly payment; missing in builds that don't sell it. */
  subscription?: Subscription;

  // ——— Events, competitions, the island's units ———
  /** The schedule of seasons and sales. */
  eventManager: EventManager;
  /** Names and portraits of real players, for the simulated opponents. */
  competitionPlayers: CompetitionPlayers;
  /** How fast the player solves levels. Opponents in tournaments get a similar speed. */
  competitionStatistics: CompetitionStatistics;
  /** Gifts for requests to friends. A stand-in in builds without friends. */
  bountyManager: BountyManager;
  /** The leader board as it was last shown, to animate the changes. */
  leadersWindowTable: Table;
  /** The same for the leader board of the daily cup. */
  dailyCupLeadersWindowTable: Table;
  /** The tournament that the game server runs. Only in games with levels. */
  dailyCup?: DailyCup;
  /** The weekly tournament. Only two projects have it. */
  weeklyCup?: DailyCup;
  /** Only in games with bonus rounds, which create it in `createServices`. */
  bonusRoundChest?: BonusRoundChest;
  /** Only in some match-3 games and card games, which create them in `createServices`. */
  starChest?: StarChest;
  heroes?: Heroes;
  cardSkins?: CardSkins;
  /** Only in some word games, which create it in `createServices`. */
  simple?: SimpleBackground;
  /** The next level, for the big button of the main scene. Only in games with levels. */
  playButton?: PlayButton;
  /** The level of the day. Only in games with levels. */
  dailyLevel?: DailyLevel;
  /** Rewarded adverts, and adverts between scenes. */
  rewardedAdsManager: RewardedAdsManager;

  // ——— Controls around the scene ———
  /** Buttons below the main scene. */
  toolbar: Toolbar;
  /** Icons of features at the side of the main scene. */
  sideBar: SideBar;
  /** Counters at the top. */
  menuBar: MenuBar;
  /** Starts and ends timed events, and passes game events to them. */
  missionManager: MissionManager;
  /** Short messages in the middle of a level, such as praise. The merge game shows none. */
  exclamation: Exclamation;
  /** Tooltips. */
  tooltipManager: TooltipManager;
  /** The support chat. A stand-in in builds without a server. */
  chat: Chat;
  /** Handles keys, such as the phone's back key. */
  keyboardController: KeyboardController;
  /** The screen's shape: portrait, square or landscape. */
  wideMode: WideMode;

  // ——— The course of the game ———
  /** Decides which scene follows which. */
  plot: Plot;
  /** Starts offers and checks at certain moments, for example when no flow runs. Created after the first resources. */
  placements: Placements;
}

/** Read a service only when you call it, as in `quarvel.lives`: while modules load, none exists. */
export const quarvel = {} as Quarvel;
