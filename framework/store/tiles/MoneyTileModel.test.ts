import { expect, test } from 'vitest';
import { hasReward } from '../../flow/waitingRewards';
import { quarvel } from '../../quarvel';
import { listMoneyTiles } from '../listMoneyTiles';
import { findMoneyProduct } from '../MoneyProducts';
import { StorePayments } from '../StorePayments';
import { makeStore } from '../testing/makeStore';
import { MoneyTileModel } from './MoneyTileModel';

class Shop extends StorePayments {
  protected override open(): void {}
}
const createTile = () => new MoneyTileModel({ ...findMoneyProduct('gold500')!, videoPrice: 2 });

test('without payments, the required number of ads earns the smaller reward, which counts as no payment', () => {
  const { rewards, closeShop, takeRewards } = makeStore(() => new Shop());
  quarvel.flags.nopayments = true;
  createTile().buy(() => {});
  const tile = createTile();
  expect([tile.getCurrentPrice(), rewards]).toEqual(['1/2', []]);
  tile.buy(() => {});
  expect([tile.getCurrentPrice(), rewards[0]!.reward]).toEqual(['0/2', { gold: 50 }]);
  // The page was closed while the reward window was open.
  quarvel.payments = new Shop();
  closeShop();
  expect(rewards[1]!.reward).toEqual({ gold: 50 });
  rewards.shift();
  takeRewards();
  expect([hasReward(), quarvel.paymentsHistory.isPayer()]).toEqual([false, false]);
});

test('badges depend on what the player has paid lately', () => {
  makeStore(() => new Shop());
  const listSeals = () => listMoneyTiles().tileModels.map(({ product, seal }) => seal && `${product.key} ${seal}`);
  expect(listSeals().filter(Boolean)).toEqual(['gold500 bestSeller', 'gold25000 save']);
  quarvel.paymentsHistory.addPayment(findMoneyProduct('gold25000')!);
  expect(listSeals().filter(Boolean)).toEqual(['gold6000 bestSeller', 'gold25000 save']);
});
