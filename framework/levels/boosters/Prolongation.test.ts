import { beforeEach, expect, test, vi } from 'vitest';
import { makeServices } from '../../data/testing/makeServices';
import { quarvel } from '../../quarvel';
import type { MoneyProduct } from '../../store/MoneyProducts';
import { type ProlongableGame, Prolongation } from './Prolongation';

const addMoves = vi.fn();
const openWindow = vi.fn();
let game: ProlongableGame;
let payerClass: number;

beforeEach(() => {
  makeServices();
  payerClass = 0;
  const user = { gold: 300, setGold: (gold: number) => (user.gold = gold) };
  Object.assign(quarvel, {
    user,
    audio: { playSound: vi.fn() },
    paymentsHistory: { classify: () => payerClass },
    missionManager: { getRunningMission: () => undefined },
    metha: { openWindow },
  });
  game = { addMoves, getCompletion: () => 0.9, rewards: {}, level: {} } as unknown as ProlongableGame;
  vi.clearAllMocks();
});

/** Lists moves and price of consecutive offers. */
const listOffers = (amount: number) => {
  const offer = new Prolongation(game);
  return Array.from({ length: amount }, () => {
    const terms = [offer.getAmountByCoins(), offer.getCoinsPrice()];
    offer.addProlongation();
    return terms;
  });
};

test('each offer costs more, and rich players are first offered more moves', () => {
  expect(listOffers(6).map(([, price]) => price)).toEqual([100, 300, 500, 700, 1000, 1000]);
  const large = [
    [10, 250],
    [5, 300],
  ];
  quarvel.user.gold = 600;
  expect(listOffers(2)).toEqual(large);
  quarvel.user.gold = 0;
  payerClass = 3;
  expect(listOffers(2)).toEqual(large);
});

test('a paid offer adds moves during the level, and shows gold instead after its end', () => {
  const offer = new Prolongation(game);
  const product = { moves: 10, bonus: 1, compensateReward: { gold: 400 } } as MoneyProduct;
  offer.addBoughtMoves(5, 100);
  offer.addProduct(product);
  expect(addMoves.mock.calls).toEqual([[5], [10]]);
  game.outcome = 2;
  offer.addProduct(product);
  expect([addMoves.mock.calls.length, quarvel.user.gold]).toEqual([2, 700]);
  expect(openWindow.mock.lastCall![2]).toMatchObject({ reward: { gold: 400 }, isPaid: true });
});

test('the warning before giving up is shown once, and not after the outcome', () => {
  const alert = new Prolongation(game).getGiveUpAlert();
  expect([alert.type, alert.canShow()]).toEqual(['NEARLY', true]);
  alert.onShow();
  expect(alert.canShow()).toBe(false);
  for (let purchase = 0; purchase < 2; purchase++) alert.onTakeMoves();
  const events = vi.mocked(quarvel.eventLogger.logEvent).mock.calls.map(([name]) => name);
  expect(events).toEqual(['giveup_attention1', 'giveup_change1']);
  game.outcome = 2;
  expect(new Prolongation(game).getGiveUpAlert().canShow()).toBe(false);
});
