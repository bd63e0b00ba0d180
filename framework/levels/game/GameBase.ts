import { Counter } from '../../core/Counter';
import { EventEmitter } from '../../core/EventEmitter';
import { noop } from '../../core/noop';
import { Random } from '../../core/Random';
import { missionEvents } from '../../data/missionEvents';
import { missionSemaphores } from '../../data/missionSemaphores';
import { isRumble } from '../../flow/knockout';
import { levels } from '../../levelsNamespace';
import type { Competition } from '../../missions/competition/Competition';
import type { Competitor } from '../../missions/competition/Competitor';
import type { Mission } from '../../missions/Mission';
import { quarvel } from '../../quarvel';
import type { Combo } from '../effects/Combo';
import type { Level } from '../episodes/Level';
import type { LevelContent } from '../episodes/LevelContent';
import { packCollected, restoreCollected } from './collectedRewards';
import type { GameCountDown } from './GameCountDown';
import { type GameRecord, gameSaver } from './GameSaver';
import { GameTimer } from './GameTimer';
import { calcBasicGoldReward, calcLevelRewards, type LevelRewards, payMission, type RewardKind } from './levelRewards';
import { UserStatus } from './UserStatus';

/** Undefined while the game runs. */
export type Outcome = 1 | 2 | 3;

export interface GameOptions {
  /** Boosters that the player has chosen before the level. */
  boostersBefore?: { onGiveUp(): void; giveBonus(done: () => void): void };
}

/** The result of a round of a knockout. */
export interface Round {
  /** Both players, the player of this device first. */
  results: readonly Competitor[];
  isWinner(id: Competitor['id']): boolean;
  /** True for the final of the knockout. */
  isLast?: boolean;
}

/** Options for a message on a banner over the scene. */
export interface GameMessageOptions {
  /** One of the directions of `GameMessageView`. */
  direction?: number;
  /** Animation of a character beside the banner. */
  json?: string;
  /** Seconds that the banner stays. */
  delay?: number;
}

/** Base of all games: level, pending actions, outcome and stored record. */
export abstract class GameBase extends EventEmitter<{ stop: [] }> {
  static readonly OUTCOME_VICTORY = 1;
  static readonly OUTCOME_LOST = 2;
  static readonly OUTCOME_GAVEUP = 3;

  onCloverAdded: () => void = noop;
  onGoldRewardAdded: () => void = noop;
  /** Call it when the player begins to play: it reports the start of a level that is new for them. */
  churnActivated: () => void = noop;
  /** Shows a message over the scene, and calls back when it has gone. */
  onGameMessage: (done: () => void, text: string, title?: string, options?: GameMessageOptions) => void = (done) =>
    done();

  readonly levelContent: LevelContent;
  readonly timer = new GameTimer();
  readonly counter = new Counter();
  readonly userStatus: UserStatus;
  /** The mission whose currency can be collected inside the level. */
  readonly gameMission?: Mission;
  /** The mission that starting any new level advances. */
  readonly backgroundMission?: Mission;
  readonly rewards: LevelRewards;
  readonly basicGoldReward?: number;
  /** True when the scene counts the gold that the player earns in the level. */
  rewardGoldView?: boolean;
  /** Set by games of a knockout, in which a level is a round against an opponent. */
  round?: Round;
  /** Opponents in a level that is a tournament. The scene shows them in a column. */
  competition?: Competition;
  readonly onChangeOutcomeListeners: Record<string, (outcome: Outcome) => void> = {};
  readonly afterOnChangeOutcomeListeners: Record<string, (outcome: Outcome) => void> = {};
  /** Shows in debug mode what is known about a rival whose card was tapped. */
  discoverDebug?(player: Competitor): void;
  /** The time left in a bonus round. The counters show it. */
  bonusRound?: GameCountDown;
  /** The time left for a word game's riddle, whose window the counter opens. */
  cryptex?: GameCountDown;
  /** A streak of good moves, in games that reward it. */
  readonly combo?: Combo;
  outcome?: Outcome;
  /** Opponents of a role-playing game. Each has a bundle "enemy…". */
  enemies?: readonly (string | number)[];
  /** The cell whose booster the player has won. */
  collectedBoosterCell?: { type: number };
  stopped = false;
  /** The level's goals, in games that show them in a panel. */
  goals?: { readonly amountGoals: number };
  /** Moves that are left, for games that count them. */
  leftMoves?: number;
  /** Moves now and at the beginning, after the boosters, for games that allow free leaving until the first one. */
  moves?: number;
  beginMoves?: number;
  /** Moves of the level's content; -1 for a level without a limit. */
  originalMoves?: number;
  /** Cards to play now and at the beginning, and whether the player has bet on them, in card games. */
  cardsToPlay?: number;
  beginCards?: number;
  isBetActive?: boolean;
  /** Stars that the player has won in this game, where levels have stars. */
  stars?: number;
  /** The saved game that `loadSave` found, as JSON text. */
  private startSave?: string;

  constructor(
    readonly level: Level,
    readonly options: GameOptions = {},
  ) {
    super();
    levels.currentGame = this;
    quarvel.user.incProgressCompare();
    this.levelContent = level.content as LevelContent;
    this.userStatus = new UserStatus(quarvel.environment.isSceneWithPreview());
    const isNewRegular = level.isRegular() && level.isNew();
    const { missionManager, config } = quarvel;
    const canImprove = !!config.results && level.isRegular() && level.stars !== 3;
    if ((isNewRegular || canImprove) && config.type !== 'merge')
      this.gameMission = missionManager.getRunningMission(missionSemaphores.SEMAPHORE_SECOND);
    if (isNewRegular) this.backgroundMission = missionManager.getRunningMission(missionSemaphores.SEMAPHORE_REGULAR);
    this.rewards = calcLevelRewards(level, this.gameMission, this.backgroundMission);
    this.basicGoldReward = calcBasicGoldReward(level);
    if (this.levelWithTutorial?.()) Random.seed(level.getHumanReadableNumber() - 1);
    else Random.randomSeed();
    missionManager.dispatchEvent(missionEvents.EVENT_LEVEL_START, { level });
    quarvel.competitionStatistics?.onGameStarted(this);
  }

  /** True for tutorial levels, which must be the same for every player. */
  levelWithTutorial?(): boolean;

  /** Returns what `storeSave` stores, for the constructor to continue a started level with `loadSave`. */
  abstract getInfo(): GameRecord;
  /** Returns what `loadSave` returns for a new level. */
  abstract getInitialInfo(): GameRecord;

  /** A finished game isn't stored: the player could win it again. */
  storeSave(): void {
    if (this.outcome !== undefined || !this.isKept()) return;
    const collected = packCollected(this);
    const info = { ...this.getInfo(), ...(collected && { collected }) };
    // The console keeps logged objects in memory: hundreds of saved islands in a long game. Support reads the console
    // of few players, and for a day at most.
    if (quarvel.config.debugMode || quarvel.consoleStream?.enabled) console.log('storeSave', info);
    gameSaver.saveInfo(this.getStoreKey(), info);
    quarvel.synchronizer.addUpdateTask('games');
  }

  /**
   * Returns the saved game, and adds the rewards that the player has already collected in it. Each round of a cup begins
   * with a new game.
   */
  loadSave(): GameRecord {
    if (isRumble()) return this.getInitialInfo();
    const key = this.getStoreKey();
    const record = gameSaver.load(key);
    this.startSave = gameSaver.findSave(key);
    if (record) restoreCollected(this, record.collected);
    return record ?? this.getInitialInfo();
  }

  /**
   * Deletes the saved game after the outcome. Giving up restores the one with which this game began: before the page
   * was closed, the player may have spent boosters on it.
   */
  removeSave(): void {
    const key = this.getStoreKey();
    gameSaver.removeSave(key);
    if (this.outcome === GameBase.OUTCOME_GAVEUP && this.startSave) gameSaver.saveInfo(key, JSON.parse(this.startSave));
  }

  getStoreKey(): string {
    return this.level.getStoreKey();
  }

  /** True when the game continues after the page was closed. */
  isKept(): boolean {
    const { episode } = this.level;
    const isKept = episode.isRegular() || episode.isDailyCup() || episode.isDailyLevel() || episode.isBonusWorldLevel();
    return ['match3', 'board', 'merge'].includes(quarvel.config.type) && isKept && !isRumble();
  }

  /** Begins the game. Games with boosters before their levels apply them with `boostersBefore.giveBonus`. */
  showUp(done: () => void): void {
    done();
  }

  /** Cancels all pending actions. */
  stop(): void {
    this.counter.turnOff();
    this.userStatus.clear();
    quarvel.menuBar?.stopItems();
    quarvel.exclamation?.disable();
    this.stopped = true;
    this.trigger('stop');
  }

  // ——— Outcome: for games that can be won ———

  win(): void {
    quarvel.user.incProgressCompare(300);
    this.setOutcome(GameBase.OUTCOME_VICTORY);
  }

  lose(): void {
    quarvel.user.incProgressCompare(10);
    this.setOutcome(GameBase.OUTCOME_LOST);
  }

  giveUp(): void {
    quarvel.user.incProgressCompare(10);
    this.options.boostersBefore?.onGiveUp();
    this.setOutcome(GameBase.OUTCOME_GAVEUP);
  }

  /** Later calls are ignored. */
  setOutcome(outcome: Outcome): void {
    if (this.outcome !== undefined) return;
    this.outcome = outcome;
    for (const listener of Object.values(this.onChangeOutcomeListeners)) listener(outcome);
    for (const listener of Object.values(this.afterOnChangeOutcomeListeners)) listener(outcome);
    this.afterChangeOutcome();
  }

  afterChangeOutcome(): void {}
  initPool(): void {}

  getDailyCupStars(): number {
    return 1;
  }

  /** True while leaving costs the player nothing. */
  stillNoPenalty(): boolean {
    return this.outcome === undefined && !this.level.episode.isBonusRound() && !isRumble() && this.isUntouched();
  }

  /** True until the first move. A word game never costs anything, because its board stays as it is. */
  protected isUntouched(): boolean {
    const { type } = quarvel.config;
    if (type === 'board') return true;
    if (type === 'solitaire') return !this.isBetActive && this.beginCards === this.cardsToPlay;
    return this.originalMoves === -1 || this.beginMoves === this.moves;
  }

  // ——— Rewards of a won level ———

  canPayReward(kind: RewardKind): boolean {
    if (kind === 'clover') return !!this.gameMission?.isRunning();
    if (kind === 'background_clover') return !!this.backgroundMission?.isRunning();
    return kind !== 'piggyBank' || quarvel.piggyBank.isActive();
  }

  payReward(kind: RewardKind, amount?: number): void {
    if (!amount || !this.canPayReward(kind)) return;
    const { user, piggyBank, boostersCounter } = quarvel;
    if (kind === 'clover') this.gameMission?.update(amount);
    if (kind === 'background_clover' && this.backgroundMission) payMission(this.backgroundMission, amount);
    if (kind === 'piggyBank') piggyBank.addGold(amount);
    if (kind === 'exp') user.setExp(user.exp + amount);
    if (kind === 'gold') user.setGold(user.gold + amount);
    if (kind === 'booster' && this.collectedBoosterCell) boostersCounter.add(this.collectedBoosterCell.type, amount);
  }

  getMissionType(): number | undefined {
    return this.gameMission?.type;
  }

  addClover(missionType: number, amount: number, silent = false): void {
    if (missionType !== this.getMissionType()) return;
    this.rewards.clover = (this.rewards.clover ?? 0) + amount;
    if (!silent) this.onCloverAdded();
  }

  addGoldReward(amount: number, silent = false): void {
    this.rewards.gold = (this.rewards.gold ?? 0) + amount;
    if (!silent) this.onGoldRewardAdded();
  }
}
