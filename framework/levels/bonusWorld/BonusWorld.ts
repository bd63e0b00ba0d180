import { LEVELS_PER_EPISODE } from '../../core/humanReadableNumber';
import { noop } from '../../core/noop';
import { getRewardsConfig } from '../../data/rewards/getRewardsConfig';
import type { Reward } from '../../data/rewards/Reward';
import type { Step } from '../../flow/Metha';
import type { Mission } from '../../missions/Mission';
import { quarvel } from '../../quarvel';
import { Episode } from '../episodes/Episode';
import type { Level } from '../episodes/Level';
import { BonusWorldConfig, type BonusWorldType, type BonusWorldVariant } from './BonusWorldConfig';

/** A chest on the way. */
export interface BonusWorldChest {
  /** Number of passed levels that opens it. */
  level: number;
  reward: Reward;
}

/** Stored in the mission. */
export interface BonusWorldDetails {
  type?: BonusWorldType;
  /** The opened chests, by level. */
  receivedRewards?: Record<string, boolean>;
}

/**
 * A path of additional levels with three chests, open during a season. The result of its mission is the number of
 * passed levels; the opened chests are in the details.
 */
export class BonusWorld {
  /** Called when a level was passed, for the scene to animate it. */
  onChangeProgress: () => void = noop;
  /** Plays the animation of a chest that opens. */
  onOpenChest: (chest: BonusWorldChest, done: () => void) => void = (_chest, done) => done();
  /** True when a level was passed that the scene hasn't shown yet. */
  levelPassed = false;
  readonly config: BonusWorldVariant;

  constructor(
    private readonly mission: Mission,
    readonly type: BonusWorldType,
  ) {
    this.config = BonusWorldConfig[type];
  }

  // ——— Levels ———

  getProgress(): number {
    return this.mission.result;
  }

  /** Returns the progress without the level whose animation is still to come. */
  getShownProgress(): number {
    return this.getProgress() - (this.levelPassed ? 1 : 0);
  }

  isFinished(): boolean {
    return this.getProgress() >= LEVELS_PER_EPISODE || !this.mission.isRunning();
  }

  /** Returns a level of the world. Its episode contains only this one. */
  getLevel(levelNo: number): Level {
    return new Episode(this.config.bundle, levelNo, { type: Episode.Types.BONUS_WORLD }).getLevel(0);
  }

  /** Counts a won level. Levels that were passed before change nothing. */
  onLevelPassed({ levelNo }: Level): void {
    const progress = this.getProgress();
    if (levelNo !== progress || !this.mission.isRunning()) return;
    quarvel.eventLogger.logEvent(`bonus_world_level_${this.type}_${progress}`);
    quarvel.playSession.set('bonus_world_level_dau', true);
    this.mission.update(1);
    this.levelPassed = true;
  }

  animateChangeProgress(): void {
    this.levelPassed = false;
    this.onChangeProgress();
  }

  // ——— Chests ———

  listChests(): readonly BonusWorldChest[] {
    return getRewardsConfig().BonusWorld;
  }

  isRewardReceived({ level }: BonusWorldChest): boolean {
    return Boolean(this.details.receivedRewards?.[level]);
  }

  /** Returns the first chest that can be opened. */
  getAvailableReward(): BonusWorldChest | undefined {
    return this.listChests().find((chest) => chest.level <= this.getProgress() && !this.isRewardReceived(chest));
  }

  /** Opens the next chest, and pays it when its window is closed. */
  readonly giveReward: Step = (done) => {
    const chest = this.getAvailableReward();
    if (!chest) {
      done();
      return;
    }
    const { reward } = chest;
    const show = quarvel.metha.showWindow('RewardWindow', { reward, onTaken: () => this.markReceived(chest) });
    this.onOpenChest(chest, () => show(done));
  };

  /** Sets the details directly, because `update` ignores them once the mission has ended. */
  markReceived(chest: BonusWorldChest): void {
    quarvel.eventLogger.logEvent(`BONUS_WORLD_REWARD_${this.listChests().indexOf(chest)}`);
    const receivedRewards = { ...this.details.receivedRewards, [chest.level]: true };
    this.mission.details = { ...this.details, receivedRewards };
    this.mission.update(0);
  }

  /** Ends the mission, says goodbye and returns to the main scene. */
  readonly finish: Step = (done) => {
    const { metha } = quarvel;
    const prefix = `messages:${this.config.localizationPrefix}.BonusWorldFinishWindow`;
    this.mission.complete();
    const sayGoodbye = metha.showWindow('TellWindow', { title: `${prefix}.Title`, text: `${prefix}.Text` });
    metha.compound(done, [sayGoodbye, (next) => metha.gotoMainScene(next)]);
  };

  private get details(): BonusWorldDetails {
    return this.mission.details;
  }
}
