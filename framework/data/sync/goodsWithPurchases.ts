import { quarvel } from '../../quarvel';
import type { Synced } from './syncTasks';

/** To older versions of the game, the purchases look like a good whose time is over. */
const ENDED_GOOD = { buyTime: 0, actionTime: 0, fpShowed: 1 };

/**
 * The timed goods, with the delivered purchases among them. The game server stores this table as it is, while it may
 * not know a task of their own.
 */
export function goodsWithPurchases(): Synced<Record<string, unknown>> | undefined {
  const { payments, tempGoods } = quarvel;
  const book = payments?.book;
  if (!tempGoods && !book) return undefined;
  return {
    getInfo: () => ({
      ...tempGoods?.getInfo(),
      ...(book && { purchases: { ...ENDED_GOOD, ...book.getInfo() } }),
    }),
    updateInfo(info, fromServer) {
      const { purchases, ...goods } = Object(info);
      tempGoods?.updateInfo(goods, fromServer);
      book?.updateInfo(Object(purchases));
    },
  };
}
