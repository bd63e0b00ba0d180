import { DailyCupsConfig } from '../../framework/levels/cup/DailyCupsConfig';
import { DailyLevel } from '../../framework/levels/daily/DailyLevel';
import { comicses } from '../../framework/levels/play/plotStyles';
import { dressGame } from '../../merge/styles/dressGame';
import { tables } from '../../merge/styles/tables';
import { dressMap } from './dressMap';
import { story } from './story';

/** The merge game's looks, the map's own, the story, and the rules that two episodes allow. */
export function dressStones(): void {
  // Shops of levels have small tiles.
  dressGame({ ...tables, LivesProductTile: {}, LargeTileButton: {}, SmallTileButton: {} });
  dressMap();
  Object.assign(comicses, story);
  Object.assign(DailyLevel.AVAILABLE, { projectName: undefined, language: undefined, source: undefined });
  Object.assign(DailyCupsConfig[0], { available: { episode: 1 }, firstEpisode: 0 });
}
