import { comicses } from '../../framework/levels/play/plotStyles';
import { dressLevelGame } from '../dressLevelGame';
import { dressLevel } from './dressLevel';
import { story } from './story';

/** Sets the styles and the story. */
export function dressStones(): void {
  dressLevelGame();
  dressLevel();
  Object.assign(comicses, story);
}
