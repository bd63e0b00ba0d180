import { Availables } from '../../framework/data/Availables';
import { DailyCupsConfig } from '../../framework/levels/cup/DailyCupsConfig';
import { DailyLevel } from '../../framework/levels/daily/DailyLevel';
import { comicses } from '../../framework/levels/play/plotStyles';
import { setSlotBoosters } from '../../framework/levels/slotMachine/symbols';
import { dressLevelGame } from '../dressLevelGame';
import { dressLevel } from './dressLevel';
import { story } from './story';

/**
 * Sets the styles and the story. Features that other games unlock in later episodes are available early, because the
 * example has only two.
 */
export function dressStones(): void {
  dressLevelGame();
  dressLevel();
  setSlotBoosters([5, 6, 7]);
  Object.assign(comicses, story);
  Object.assign(DailyLevel.AVAILABLE, { has: undefined, language: undefined, source: undefined });
  Object.defineProperty(Availables, 'DAILY_TASKS', { value: { episode: 0, level: 5 } });
  Object.assign(DailyCupsConfig[0], { available: { episode: 1 }, firstEpisode: 0 });
}
