import type { Node } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { LotteryBadge } from '../../hud/views/LotteryBadge';
import { generateOnlyText } from '../../ui/text/generateOnlyText';

/** Creates the line that tells where the lottery's rules are. */
export const createLotteryNote = (): Node =>
  generateOnlyText(`messages:Lottery.info${LotteryBadge.isVkSaleDay() ? 'SaleDay' : ''}`, FONTS.SMALL_WHITE_TEXT!);
