import type { Node } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { LotteryBadge } from '../../hud/views/LotteryBadge';
import { generateOnlyText } from '../../ui/text/generateOnlyText';

/** Tells buyers where they find the rules of the community's lottery. */
export const createLotteryNote = (): Node =>
  generateOnlyText(`messages:Lottery.info${LotteryBadge.isVkSaleDay() ? 'SaleDay' : ''}`, FONTS.SMALL_WHITE_TEXT!);
