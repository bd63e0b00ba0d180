import { noop } from '../../framework/core/noop';
import type { LevelContent } from '../../framework/levels/episodes/LevelContent';
import { levels } from '../../framework/levelsNamespace';

/**
 * Stands where the game would be while an island is only looked at, for example in a level editor. It is always busy,
 * so that no follow-up work starts; nothing is stored, and whoever asks gets the answers of a beginner.
 */
export class FakeGame {
  readonly counter = {
    isActive: () => true,
    registerStage: noop,
    trigger: noop,
    setTimeout: noop,
    setTimeoutUnblocked: noop,
  };
  readonly onChangeOutcomeListeners = {};
  readonly tutorial = { isActive: () => false };
  readonly orders = { addOrder: noop, updateOrder: noop, chooseFreeRecipe: noop };
  readonly gameLevel = { getLevel: () => 1, nextLevelThreshold: () => 1000 };
  readonly workers = { countRegularFree: () => 2, countRegularTotal: () => 2, isBonusWorkerBuyed: () => false };
  readonly energyLottery = { isAvailable: () => false, isReady: () => false };

  storeSave = noop;

  constructor(readonly levelContent: LevelContent) {
    Object.assign(levels, { currentGame: this });
  }

  spawn(): [] {
    return [];
  }

  decreasePrizeStageIfNeeded<T>(record: T): T {
    return record;
  }

  getMissionType(): undefined {}
  stop(): void {}
}
