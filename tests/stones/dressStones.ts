import type { ByMode, Point } from '../../engine';
import { DailyCupsConfig } from '../../framework/levels/cup/DailyCupsConfig';
import { episodeViewStyle } from '../../framework/levels/map/episodeViewStyle';
import { levelViewStyle } from '../../framework/levels/map/levelViewStyle';
import { dressGame } from '../../merge/styles/dressGame';

/** The path through an episode goes back and forth between the sides of the island. */
const winding = (level: number, columns: number, { dx, dy }: { dx: number; dy: number }): Point => {
  const row = Math.floor(level / columns);
  const step = level % columns;
  const column = row % 2 ? columns - 1 - step : step;
  const rows = 15 / columns;
  const x = column - (columns - 1) / 2;
  return { x: x * dx, y: (row - (rows - 1) / 2) * dy + (column % 2 ? 24 : -24) };
};

/** The merge game's looks, the map's own, and the rules that two episodes allow. */
export function dressStones(): void {
  dressGame();
  const upright = { dx: 190, dy: 160 };
  levelViewStyle.positions.levels_1 = Array.from({ length: 15 }, (_, level): ByMode<Point> => {
    const high = winding(level, 3, upright);
    return [high, high, winding(level, 5, { dx: 300, dy: 220 })];
  });
  const high = { width: 640, height: 1000 };
  episodeViewStyle.Background = [high, high, { width: 1600, height: 900 }];
  Object.assign(DailyCupsConfig[0], { available: { episode: 1 }, firstEpisode: 0 });
}
