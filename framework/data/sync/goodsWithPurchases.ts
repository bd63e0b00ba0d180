import { quarvel } from '../../quarvel';
import type { Synced } from './syncTasks';

/** To older versions of the game, the lists look like goods whose time is over. */
const ENDED_GOOD = { buyTime: 0, actionTime: 0, fpShowed: 1 };

/**
 * The timed goods, with the delivered purchases and the taken gifts among them. On 25 December 2026 the game server
 * knew no task for these lists, but it stores this table as it is. Give them tasks of their own once it does.
 */
export function goodsWithPurchases(): Synced<Record<string, unknown>> | undefined {
  const { payments, synchronizer, tempGoods } = quarvel;
  const book = payments?.book;
  const { gifts: taken } = synchronizer;
  if (!tempGoods && !book && !taken) return undefined;
  return {
    getInfo: () => ({
      ...tempGoods?.getInfo(),
      ...(book && { purchases: { ...ENDED_GOOD, ...book.getInfo() } }),
      ...(taken && { gifts: { ...ENDED_GOOD, ...taken.getInfo() } }),
    }),
    updateInfo(info, fromServer) {
      const { purchases, gifts, ...goods } = Object(info);
      tempGoods?.updateInfo(goods, fromServer);
      book?.updateInfo(Object(purchases));
      taken?.updateInfo(Object(gifts));
    },
  };
}
