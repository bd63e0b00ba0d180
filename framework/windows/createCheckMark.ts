import { Sprite } from '../../engine';
import { COLORS } from '../core/styles/COLORS';

/** Creates the check mark for a reward without an amount. */
export function createCheckMark(): Sprite {
  const mark = new Sprite('@reward_icons#frame#checkmark_png');
  mark.color = COLORS.REWARDS_GREEN.hex;
  return mark;
}
