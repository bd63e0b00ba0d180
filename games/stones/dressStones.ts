import { comicses } from '../../framework/levels/play/plotStyles';
import { setSlotBoosters } from '../../framework/levels/slotMachine/symbols';
import { dressLevelGame } from '../dressLevelGame';
import { dressLevel } from './dressLevel';
import { story } from './story';

/** Sets the styles and the story. */
export function dressStones(): void {
  dressLevelGame();
  dressLevel();
  setSlotBoosters([5, 6, 7]);
  Object.assign(comicses, story);
}
