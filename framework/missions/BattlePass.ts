import { throwAsync } from '../core/errors/throwAsync';
import { noop } from '../core/noop';
import { read } from '../core/read';
import { ONE_HOUR } from '../core/time/durations';
import { keepPayable } from '../data/rewards/payable';
import type { Reward } from '../data/rewards/Reward';
import { quarvel } from '../quarvel';
import type { Mission } from './Mission';
import { Missions } from './Missions';

/** One level of a pass, with its two rewards. */
export interface BattlePassLevel {
  /** Stars that complete the level. */
  goal: number;
  reward: Reward;
  /** Needs the golden ticket. */
  premiumReward: Reward;
  /** Energy paid as soon as the window has shown the completed level. */
  energy?: number;
}

/** A position on the track: a level, and the stars collected in it. */
export interface PassPosition {
  level: number;
  progress: number;
}

const readDetails = read.record({
  premium: read.number(),
  rewards: read.whole(0),
  premiumRewards: read.whole(0),
  progress: read.amount,
  shownProgress: read.amount,
  // Fields of old records
  boughtPremium: read.number(),
  levelsToReward: read.list(read.whole(0, 30)),
  levelsToPremReward: read.list(read.whole(0, 30)),
  currentTask: read.record({ level: read.whole(0), progress: read.amount }),
});

const maskOf = (levels: readonly number[]): number => levels.reduce((mask, level) => mask | (1 << level), 0);

/**
 * Progress and rewards of a season. Stars fill its levels one after the other; each completed level has a free reward
 * and one for the golden ticket, which can also be bought later. The state is stored in the mission's details.
 */
export class BattlePass {
  static readonly PRICE = 750;

  /** Shows new stars on the window's track and calls `done` at the end. */
  onAnimateProgress: (from: PassPosition, to: PassPosition, done: () => void) => void = (_from, _to, done) => done();
  /** Called once for each completed level. The level is already saved as shown, so its energy must be paid at once. */
  onCompleteLevel: (level: BattlePassLevel, index: number, done: () => void) => void = (_level, _index, done) => done();
  /** Called when all progress has been shown. */
  onShowFinger: () => void = noop;

  readonly levels: readonly BattlePassLevel[];
  progress: PassPosition = { level: 0, progress: 0 };
  shownProgress: PassPosition = { level: 0, progress: 0 };
  /** Bit i is set while the reward of level i is earned and not taken. */
  private rewards = 0;
  private premiumRewards = 0;
  private premium = false;

  constructor(readonly mission: Mission) {
    this.levels = mission.entry.levels ?? [];
    this.load(mission.details);
    if (this.checkComplete()) mission.complete();
  }

  // ——— Stars ———

  addProgress(amount: number): void {
    if (!amount) return;
    const { level } = this.progress;
    this.progress = this.extract(this.compact(this.progress) + amount);
    for (let done = level; done < this.progress.level; done++) {
      this.rewards |= this.maskRewards('reward') & (1 << done);
      this.premiumRewards |= this.maskRewards('premiumReward') & (1 << done);
      quarvel.eventLogger.logEvent(`battle_pass_finish_task_${done}`);
    }
    this.save();
    quarvel.sideBar.resetByClassName('MissionIcon');
    // On the island the stars fly from their buildings to the icon.
    if (quarvel.config.type === 'match3') quarvel.sideBar.findMissionIcon(this.mission.type)?.addProgress(amount);
  }

  /** Completes the current level. */
  completeCurrentTask(): void {
    const { level, progress } = this.progress;
    if (!this.isAllTasksCompleted()) this.addProgress(this.levels[level]!.goal - progress);
  }

  isAllTasksCompleted(): boolean {
    return this.progress.level >= this.levels.length;
  }

  // ——— Rewards ———

  hasPremium(): boolean {
    return this.premium;
  }

  /** Call it when the golden ticket is paid. It unlocks the premium rewards of all completed levels. */
  setPremium(): void {
    this.premium = true;
    this.save();
    quarvel.eventLogger.logEvent('battle_pass_bought');
  }

  /** Returns the time in which further levels can be completed. The last hour is too short to promise any. */
  getPlayTime(): number {
    return Math.max(0, this.mission.getTimeLeft() - ONE_HOUR);
  }

  /** Returns the levels whose premium rewards the golden ticket can bring: at the season's end only completed ones. */
  listTicketLevels(): BattlePassLevel[] {
    const canPlay = this.getPlayTime() > 0;
    return this.levels.filter((_, level) => canPlay || this.hasReward(level, true));
  }

  hasReward(level: number, premium: boolean): boolean {
    return ((premium ? this.premiumRewards : this.rewards) & (1 << level)) !== 0;
  }

  /** Returns a level's reward if it can be taken now. The caller pays it and calls `take` in the same turn. */
  findReward(level: number, premium: boolean): Reward | undefined {
    if (!this.hasReward(level, premium)) return undefined;
    const reward = this.levels[level]![premium ? 'premiumReward' : 'reward'];
    return Missions.canTake(reward) ? reward : undefined;
  }

  take(level: number, premium: boolean): void {
    if (premium) this.premiumRewards &= ~(1 << level);
    else this.rewards &= ~(1 << level);
    this.save();
    quarvel.eventLogger.logEvent(`battle_pass_received${premium ? '_premium' : ''}_${level}`);
    if (this.checkComplete()) this.mission.complete();
  }

  /** Returns all rewards that can be taken as a bit set. Only for comparisons: the ticket moves the bits. */
  getAvailableRewardsSet(): number {
    return this.premium ? (this.rewards << this.levels.length) | this.premiumRewards : this.rewards;
  }

  countAvailableRewards(): number {
    let count = 0;
    for (let set = this.getAvailableRewardsSet(); set; set &= set - 1) count++;
    return count;
  }

  /** Returns the first reward that can be taken among the levels already shown as completed. */
  getFirstShownReward(): { level: number; premium: boolean } | undefined {
    for (let level = 0; level < this.shownProgress.level; level++) {
      if (this.premium && this.hasReward(level, true)) return { level, premium: true };
      if (this.hasReward(level, false)) return { level, premium: false };
    }
    return undefined;
  }

  /** True when all levels are completed and all rewards taken, also the premium ones. */
  checkComplete(): boolean {
    return this.isAllTasksCompleted() && this.premium && this.countAvailableRewards() === 0;
  }

  // ——— Shown progress ———

  isAllProgressShown(): boolean {
    return this.compact(this.shownProgress) === this.compact(this.progress);
  }

  /** Shows new progress level by level. Each step is saved before the next one starts, so a level never pays twice. */
  showProgress(): void {
    if (this.isAllProgressShown()) {
      this.onShowFinger();
      return;
    }
    const { shownProgress: from, progress } = this;
    const level = this.levels[from.level];
    if (from.level >= progress.level || !level) {
      this.onAnimateProgress(from, progress, () => this.showNext(progress));
      return;
    }
    this.onAnimateProgress(from, { level: from.level, progress: level.goal }, () => {
      // A window above can restart the animation while the previous one still runs.
      if (this.shownProgress !== from) return;
      this.setShown({ level: from.level + 1, progress: 0 });
      this.onCompleteLevel(level, from.level, () => this.showProgress());
    });
  }

  private showNext(position: PassPosition): void {
    this.setShown(position);
    this.showProgress();
  }

  private setShown(position: PassPosition): void {
    this.shownProgress = position;
    this.save();
  }

  // ——— The record ———

  /** Returns the total number of stars up to a position. */
  compact({ level, progress }: PassPosition): number {
    return this.levels.slice(0, level).reduce((sum, { goal }) => sum + goal, progress);
  }

  /** Returns the position for a total number of stars. Stars beyond the last level are dropped. */
  extract(stars: number): PassPosition {
    let progress = stars;
    for (const [level, { goal }] of this.levels.entries()) {
      if (progress < goal) return { level, progress };
      progress -= goal;
    }
    return { level: this.levels.length, progress: 0 };
  }

  getInfo(): object {
    const { premium, rewards, premiumRewards } = this;
    const progress = this.compact(this.progress);
    const shownProgress = this.compact(this.shownProgress);
    return { ...(premium && { premium: 1 }), rewards, premiumRewards, progress, shownProgress };
  }

  private load(details: object): void {
    const { premium, boughtPremium, currentTask, levelsToReward, levelsToPremReward, ...record } =
      readDetails(details) ?? {};
    const oldLevel = Math.min(currentTask?.level ?? 0, this.levels.length - 1);
    const total = currentTask
      ? this.compact({ level: oldLevel, progress: currentTask.progress ?? 0 })
      : (record.progress ?? 0);
    this.premium = Boolean(premium ?? boughtPremium);
    this.progress = this.extract(total);
    this.shownProgress = this.extract(Math.min(record.shownProgress ?? total, total));
    const earned = 2 ** this.progress.level - 1;
    const rewards = levelsToReward ? maskOf(levelsToReward) : (record.rewards ?? 0);
    const premiumRewards = levelsToPremReward ? maskOf(levelsToPremReward) : (record.premiumRewards ?? 0);
    if ((rewards | premiumRewards) & ~earned) throwAsync('Battle pass reward available on next level');
    this.rewards = rewards & earned & this.maskRewards('reward');
    this.premiumRewards = premiumRewards & earned & this.maskRewards('premiumReward');
  }

  /** Returns a bit set of the levels whose reward the game can pay. Other rewards could never be taken. */
  private maskRewards(kind: 'reward' | 'premiumReward'): number {
    return maskOf([...this.levels.keys()].filter((level) => keepPayable(this.levels[level]![kind])));
  }

  /** Sets the details directly, because `update` ignores them once the mission has ended. */
  private save(): void {
    this.mission.details = this.getInfo();
    this.mission.update(0);
  }
}
