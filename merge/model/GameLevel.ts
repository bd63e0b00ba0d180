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
while (THRESHOLD.length < LEVELS) THRESHOLD.push(THRESHOLD[THRESHOLD.length - 1] + THRESHOLD_STEP);

export interface LevelUpPrize {
  coins: number;
  rubies: number;
  energy?: number;
}

/**
 * The player's level. Experience comes from merging, building and mining; enough of it opens the next level, which
 * holds more energy and lifts more fog. Level and experience themselves live in the player record.
 */
export class GameLevel {
  onChangeValue: () => void = noop;
  onChangeExp: () => void = noop;
  /** There is enough experience for the next level: time for the window that pays it. */
  onLevelUp: () => void = noop;

  constructor() {
    this.calcMaxEnergy();
  }

  /** The level that the player sees. */
  getLevel(): number {
    return quarvel.user.level + 1;
  }

  getNextLevel(): number {
    return quarvel.user.level + 2;
  }

  nextLevelThreshold(): number {
    const { level } = quarvel.user;
    return THRESHOLD[level] ?? THRESHOLD_STEP * (level - (LEVELS - 1));
  }

  checkLevelUp(): void {
    if (quarvel.user.exp >= this.nextLevelThreshold()) this.onLevelUp();
  }

  /** The experience counts at once; the player sees it when it has flown to its bar. */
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

  /** The window of the new level has paid `levelUpPrize` and closes. */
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

  /** On the first level every game starts with full energy. What rewards have added on top stays. */
  calcMaxEnergy(): void {
    const { lives, user } = quarvel;
    const amount = 75 + 2 * user.level;
    lives.setMaxAmount(amount);
    if (user.level === 0 && lives.amount < amount) lives.setAmount(amount);
  }

  /** What leaving the current level pays. */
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
