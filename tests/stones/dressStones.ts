import { DailyCupsConfig } from '../../framework/levels/cup/DailyCupsConfig';
import { dressGame } from '../../merge/styles/dressGame';
import { dressMap } from './dressMap';

/** The merge game's looks, the map's own, and the rules that two episodes allow. */
export function dressStones(): void {
  dressGame();
  dressMap();
  Object.assign(DailyCupsConfig[0], { available: { episode: 1 }, firstEpisode: 0 });
}
