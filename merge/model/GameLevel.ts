import { noop } from '../../framework/core/noop';
import { quarvel } from '../../framework/quarvel';
import { getGame } from './Game';
import type { Merge } from './Merge';
import type { FlightOptions } from './Purse';
import type { SpawnSource } from './spawnOptions';

const LEVELS = 100;
const THRESHOLD_STEP = 1500;
/** Experience needed to leave a level, counted from 0. */
const THRESHOLD = [20, 100, 200, 500, 1000, 2200, 3500];
while (THRESHOLD.length < LEVELS) THRESHOLD.push((THRESHOLD.at(-1) ?? 0) + THRESHOLD_STEP);

export interface LevelUpPrize {
  coins: number;
  rubies: number;
  energy?: number;
}

/**
 * Experience and level of the player. The next level pays a reward, raises the energy limit and unlocks fog. The values
 * themselves are saved in the player record, `quarvel.user`.
 */
export class GameLevel {
  onChangeValue: () => void = noop;
  onChangeExp: () => void = noop;
  /** Opens the level-up window, which pays the reward. */
  onLevelUp: () => void = noop;

  constructor() {
    this.calcMaxEnergy();
  }

  /** The level as players see it, counted from 1. */
  getLevel(): number {
    return quarvel.user.level + 1;
  }

  getNextLevel(): number {
    return quarvel.user.level + 2;
  }

  /** Returns the experience needed to leave the level. Above the last level of the table, it starts over. */
  nextLevelThreshold(): number {
    const { level } = quarvel.user;
    return THRESHOLD[level] ?? THRESHOLD_STEP * (level - (LEVELS - 1));
  }

  /**
   * Asks for the level-up window when the experience suffices and has reached its counter. Until then the game stays
   * busy: a lesson that began before the window would miss what the new level brings, and end.
   */
  checkLevelUp(): void {
    const { counter, flights } = this.game;
    const { exp } = quarvel.user;
    const threshold = this.nextLevelThreshold();
    if (exp < threshold) return;
    if (flights.leaveOut('exp', exp) >= threshold) {
      this.onLevelUp();
      return;
    }
    counter.inc();
    flights.whenLanded(() => counter.dec());
  }

  /** Adds experience at once. The bar shows it after its flight. */
  addExp(amount: number, source?: SpawnSource, options?: FlightOptions): void {
    const { user } = quarvel;
    user.exp += amount;
    user.save();
    this.game.addItemsAnimation('exp', amount, source, options, () => {
      this.onChangeExp();
      this.checkLevelUp();
    });
  }

  setExp(amount: number): void {
    quarvel.user.exp = amount;
    this.onChangeExp();
    quarvel.user.save();
  }

  /** Starts the next level. Call it when `levelUpPrize` has been paid. */
  moveToNextLevel(): void {
    const { game } = this;
    const { user } = quarvel;
    game.keepDrawnPrizes();
    user.exp -= this.nextLevelThreshold();
    user.level += 1;
    this.calcMaxEnergy();
    game.fogs.onChangeGameLevel();
    this.onChangeValue();
    this.onChangeExp();
    game.energyLottery.onChangeGameLevel();
    user.save();
    quarvel.sideBar.refreshAllIcons();
    this.report();
    quarvel.environment.levelNo = user.level;
  }

  /** Sets the energy limit of the level. On the first level, it also refills the energy. */
  calcMaxEnergy(): void {
    const { lives, user } = quarvel;
    const amount = 75 + 2 * user.level;
    lives.setMaxAmount(amount);
    if (user.level === 0 && lives.amount < amount) lives.setAmount(amount);
  }

  /** Returns the reward for leaving the current level. */
  levelUpPrize(): LevelUpPrize {
    const level = this.getLevel();
    if (level === 1) return { coins: 150, rubies: 5 };
    if (level === 2) return { coins: 50, rubies: 5, energy: 25 };
    if (level <= 5) return { coins: 50, rubies: 10, energy: 30 };
    if (level <= 8) return { coins: 100, rubies: 5, energy: 50 };
    return { coins: 150, rubies: 10, energy: 100 };
  }

  private get game(): Merge {
    return getGame();
  }

  private report(): void {
    const { eventLogger, user } = quarvel;
    const { hash } = this.game.level;
    eventLogger.logEvent('level_finish', { hash });
    eventLogger.logEvent('lev_finish', { hash });
    if (user.abtest) eventLogger.logEvent(`abtest_${user.abtest}_level_finish`);
    const days = user.getDaysSinceRegistration();
    if (user.level === 6 && days <= 2) eventLogger.logEvent('gamelevel_conversion_d2');
    else if (user.level === 7 && days <= 7) eventLogger.logEvent('gamelevel_conversion_d7');
    if (user.level === 3) eventLogger.logEvent('fb_mobile_tutorial_completion');
    if (user.level >= 6) eventLogger.logEvent('fb_mobile_level_achieved');
  }
}
