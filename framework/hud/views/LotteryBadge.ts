import { delay, repeatForever, rotateTo, Sprite, sequence } from '../../../engine';
import { findSource } from '../../core/platform/sources';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';

/** The badge of the community's lottery, which draws prizes among buyers: a ticket that shakes every few seconds. */
export class LotteryBadge extends Sprite {
  static isActive(): boolean {
    return quarvel.eventManager.isActive('lottery') && !quarvel.flags.nopayments;
  }

  /** On some platforms the lottery can be a day of sales instead. */
  static isVkSaleDay(): boolean {
    return Boolean(findSource().saleDay) && Boolean(getOptions().vkSaleDay);
  }

  /** @param isMain true for the badge of the most expensive product, where OK announces the main prize */
  constructor({ isMain = false } = {}) {
    super(`@lottery#frame#${chooseImage(isMain)}`);
    const shake = [10, -10, 10, -10, 0].map((degrees) => rotateTo(0.2, degrees));
    this.runAction(repeatForever(sequence(delay(3), ...shake)));
  }
}

const getOptions = () => quarvel.eventManager.getFeatureEvent('lottery')?.options ?? {};

function chooseImage(isMain: boolean): string {
  const { okLottery, lottery10k, vkSaleDay } = getOptions();
  const { lottery, saleDay } = findSource();
  if (lottery && okLottery !== false) return isMain && lottery10k ? `${lottery}_10k` : lottery;
  if (saleDay && vkSaleDay) return saleDay;
  const own = `lottery_${quarvel.settings.language}`;
  return bundles.lottery?.frames[own] ? own : 'lottery_en';
}
