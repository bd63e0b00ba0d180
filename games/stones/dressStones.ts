import { FONTS } from '../../framework/core/styles/FONTS';
import { Availables } from '../../framework/data/Availables';
import { DailyCupsConfig } from '../../framework/levels/cup/DailyCupsConfig';
import { DailyLevel } from '../../framework/levels/daily/DailyLevel';
import { comicses } from '../../framework/levels/play/plotStyles';
import { setSlotBoosters } from '../../framework/levels/slotMachine/symbols';
import { dressGame } from '../../merge/styles/dressGame';
import { tables } from '../../merge/styles/tables';
import { dressLevel } from './dressLevel';
import { dressMap } from './dressMap';
import { story } from './story';

/**
 * Sets the styles and the story. The example looks like the merge game, except for its map. Features that other games
 * unlock in later episodes are available early, because the example has only two.
 */
export function dressStones(): void {
  // Empty tables keep the framework's small shop tiles.
  dressGame({
    ...tables,
    ShopWindow: { pattern: '@tile_shop#frame#awning_png' },
    LivesProductTile: {},
    LargeTileButton: {},
    SmallTileButton: {},
  });
  FONTS.REWARDS_TEXT = FONTS.REWARD_WINDOW_REWARDS_TEXT!;
  dressMap();
  dressLevel();
  setSlotBoosters([5, 6, 7]);
  Object.assign(comicses, story);
  Object.assign(DailyLevel.AVAILABLE, { has: undefined, language: undefined, source: undefined });
  Object.defineProperty(Availables, 'DAILY_TASKS', { value: { episode: 0, level: 5 } });
  Object.assign(DailyCupsConfig[0], { available: { episode: 1 }, firstEpisode: 0 });
}
