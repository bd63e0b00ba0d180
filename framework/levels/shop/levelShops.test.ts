import { expect, test, vi } from 'vitest';
import { makeServices } from '../../data/testing/makeServices';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { listTileModels } from '../../store/listTileModels';
import { TABS } from '../../store/TABS';
import { HelpOffers } from '../friends/HelpOffers';
import { offerFreeGold, offerFreeLife } from './offerHelp';
import './stockLevelShops';

/** Starts with 150 gold, one life, and two friends: "anna" plays the game, "ben" doesn't. */
function start() {
  makeServices();
  quarvel.flags.nologin = false;
  const lives = {
    amount: 1,
    maxAmount: 5,
    isEmpty: () => lives.amount === 0,
    give: (amount: number) => (lives.amount += amount),
  };
  const user = {
    gold: 150,
    setGold(gold: number) {
      user.gold = gold;
    },
    takeGold(price: number) {
      const isPaid = user.gold >= price;
      if (isPaid) user.gold -= price;
      return isPaid;
    },
  };
  const answers: (() => void)[] = [];
  const confirm = vi.fn();
  Object.assign(quarvel, {
    lives,
    user,
    audio: { playSound: vi.fn() },
    friends: { inApp: (id: string) => id === 'anna' },
    windows: {
      open: (_name: string, _type: string, ask: (ids: string[], done: () => void) => void) =>
        ask(['anna', 'ben'], confirm),
    },
  });
  Object.assign(quarvel.social, {
    checkConnection: (next: () => void) => next(),
    sendRequest: (_ids: string[], _key: string, onSuccess: () => void) => void answers.push(onSuccess),
  });
  levels.friendRequests = { sendServerRequest: vi.fn() } as never;
  const buy = (key: string, onSuccess = vi.fn()) => {
    listTileModels(TABS.LIVES)
      .find(({ product }) => product.key === key)!
      .buy(onSuccess);
    return onSuccess;
  };
  return { lives, user, answers, confirm, buy };
}

test('a full set of lives is paid once, and without enough gold nothing changes', () => {
  const { lives, user, buy } = start();
  const bought = [buy('refillLives'), buy('refillLives')];
  expect([user.gold, lives.amount]).toEqual([50, 6]);
  expect(bought.map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
});

test('friends are asked for a life only after the platform has sent the request', () => {
  const { answers, confirm, buy } = start();
  const onSuccess = buy('askLives');
  const { sendServerRequest } = levels.friendRequests;
  expect([sendServerRequest, confirm, onSuccess].flatMap((call) => vi.mocked(call).mock.calls)).toEqual([]);
  answers[0]!();
  expect(vi.mocked(sendServerRequest).mock.calls).toEqual([['anna', 0]]);
  expect([confirm, onSuccess].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

test('pages without a login hide the product that asks friends for lives', () => {
  start();
  quarvel.flags.nologin = true;
  expect(listTileModels(TABS.LIVES).map(({ product }) => product.key)).toEqual(['refillLives']);
});

test('closing a shop offers lives or gold for an ad to players without any, unless a window is still open', () => {
  const { lives, user } = start();
  const offered: string[] = [];
  vi.spyOn(HelpOffers, 'showIfCan').mockImplementation((type, onEarned) => {
    offered.push(type);
    onEarned(30);
    return true;
  });
  const onPaid = vi.fn();
  const close = (isCovered: boolean) => {
    quarvel.windows.isActive = () => isCovered;
    offerFreeGold(onPaid);
    offerFreeLife();
  };
  close(false);
  expect(offered).toEqual([]);
  user.gold = 99;
  lives.amount = 0;
  close(true);
  expect(offered).toEqual([]);
  close(false);
  expect([offered, user.gold, lives.amount, onPaid.mock.calls]).toEqual([
    ['addcoinsvideo', 'addlivesvideo'],
    129,
    30,
    [[30]],
  ]);
});
