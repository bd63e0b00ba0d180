import { humanReadableNumber } from '../../framework/core/humanReadableNumber';
import { noop } from '../../framework/core/noop';
import { once } from '../../framework/core/once';
import { Episode } from '../../framework/levels/episodes/Episode';
import { levels } from '../../framework/levelsNamespace';
import { bundles } from '../../framework/resources/bundles';
import { TABS } from '../../framework/store/TABS';
import { Harvested } from './Harvested';
import type { IslandContent } from './IslandContent';
import type { Map2d } from './Map2d';

/**
 * Replaces the game where an island is only displayed, for example in a level editor. It saves nothing, returns the
 * values of a new player, and its counter is always busy, so that no idle stage starts.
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
  readonly gameLevel = { value: 0, getLevel: () => 1, nextLevelThreshold: () => 1000 };
  readonly harvested = new Harvested();
  readonly workers = { countRegularFree: () => 2, countRegularTotal: () => 2, isBonusWorkerBuyed: () => false };
  readonly energyLottery = { isAvailable: () => false, isReady: () => false };
  readonly unitsShop = Object.fromEntries(
    [TABS.UNITS_FRUIT, TABS.UNITS_RESOURCE, TABS.UNITS_DISCOUNT].map((tab) => [tab, { getFreeProduct: noop }]),
  );
  readonly level;
  /** The displayed island. */
  map?: Map2d;
  /** Clears the state of the info panel, which a view fills. */
  onStop: () => void = noop;

  storeSave = noop;

  constructor(readonly levelContent: IslandContent) {
    const { episodeNo = 0, levelNo = 0, hard, tricky } = levelContent;
    this.level = {
      quick: true,
      content: levelContent,
      episode: {
        isBonusRound: () => false,
        isBonusWorldLevel: () => false,
        getBundle: () => bundles[Episode.BundleId(episodeNo)],
      },
      getHumanReadableNumber: () => humanReadableNumber(episodeNo, levelNo),
      isHard: () => !!hard,
      isTricky: () => !!tricky,
    };
    Object.assign(levels, { currentGame: this });
  }

  spawn(): [] {
    return [];
  }

  decreasePrizeStageIfNeeded<T>(record: T): T {
    return record;
  }

  getMissionType(): undefined {}

  readonly stop = once(() => {
    this.map?.stop();
    this.onStop();
  });
}
