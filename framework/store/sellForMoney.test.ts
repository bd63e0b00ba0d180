import { beforeEach, expect, test, vi } from 'vitest';
import { makeServices } from '../data/testing/makeServices';
import { Metha } from '../flow/Metha';
import { quarvel } from '../quarvel';
import { MoneyProducts } from './MoneyProducts';
import { type PaymentAnswer, Payments } from './Payments';
import { sealTiles } from './sealTiles';
import { MoneyTileModel } from './tiles/MoneyTileModel';

class FakePayments extends Payments {
  answer!: (answer: PaymentAnswer) => void;

  override open(_product: unknown, onAnswer: (answer: PaymentAnswer) => void): void {
    this.answer = onAnswer;
  }
}

interface Gift {
  reward: object;
  onTaken: () => void;
  callback?: () => void;
}

let gifts: Gift[];
const notice = vi.fn();
const lift = vi.fn();

beforeEach(() => {
  makeServices();
  vi.spyOn(console, 'log').mockReturnValue();
  gifts = [];
  quarvel.metha = new Metha();
  quarvel.metha.focus = 'ShopWindow';
  Object.assign(quarvel, {
    payments: new FakePayments(),
    paymentsHistory: { classify: () => 0 },
    social: { checkConnection: (onSuccess: () => void) => onSuccess() },
    bundleLoader: { addBlockWindow: () => lift },
    notification: { create: notice },
    windows: { open: (_name: string, gift: Gift) => void gifts.push(gift) },
    rewardedAdsManager: { loadAndPlay: (onWatched: () => void) => onWatched() },
  });
  Object.assign(MoneyProducts, {
    gold500: { price: 2.99, reward: { gold: 200 }, videoPrice: 2, videoReward: { gold: 50 } },
    gold1800: { price: 9.99, reward: { gold: 900 }, videoPrice: 30, videoReward: { gold: 200 } },
  });
});

const createTile = (key: string) => new MoneyTileModel({ ...MoneyProducts[key]!, key });

test('a paid product stays on the list until its reward is granted, also after a restart', () => {
  quarvel.flags.nopayments = false;
  const close = vi.fn();
  const tile = createTile('gold500');
  expect(tile.getCurrentPrice()).toBe('$ 2.99');
  tile.buy(close);
  const { answer } = quarvel.payments as FakePayments;
  answer({ isPaid: false });
  expect([notice.mock.calls.length, lift.mock.calls.length, gifts]).toEqual([1, 1, []]);
  answer({ isPaid: true });
  expect(gifts[0]!.reward).toEqual({ gold: 200 });

  const later = new Payments();
  expect(later.getClientCompensateProduct()).toBe('gold500');
  later.findProduct('gold500')!.compensate(() => later.processClientCompensateProduct('gold500'));
  gifts[1]!.onTaken();
  expect(new Payments().getClientCompensateProduct()).toBeUndefined();
  expect(close).not.toHaveBeenCalled();
  gifts[0]!.callback!();
  expect(close).toHaveBeenCalledOnce();
});

test('without payments, the required number of ads earns the smaller reward', () => {
  quarvel.flags.nopayments = true;
  createTile('gold500').buy(() => {});
  const tile = createTile('gold500');
  expect([tile.getCurrentPrice(), gifts]).toEqual(['1/2', []]);
  tile.buy(() => {});
  expect([tile.getCurrentPrice(), gifts[0]!.reward]).toEqual(['0/2', { gold: 50 }]);
  expect(new Payments().findProduct(quarvel.payments.getClientCompensateProduct()!)!.price).toBe(0);
});

test('a new player sees "best seller" on the first product and "save" on the most expensive one', () => {
  const tiles = ['gold500', 'gold1800'].map(createTile);
  sealTiles(tiles);
  expect(tiles.map(({ seal }) => seal)).toEqual(['bestSeller', 'save']);
});
