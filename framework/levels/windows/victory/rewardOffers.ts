import { quarvel } from '../../../quarvel';
import type { RewardKind } from '../../game/levelRewards';
import { parseOffer, type RewardOffer } from './parseOffer';

/** Offers for each kind; one of them is chosen at random. */
const offers: Partial<Record<RewardKind, readonly string[]>> = {
  clover: ['x2@100', 'x2@200', 'x2@300', 'x3@300', '+10[=]'],
  exp: ['x2@100', 'x2@200', 'x2@300', '+1[=]'],
  gold: ['+30[=]'],
};
const boosterOffers = { match3: ['x3@200', 'x2@100'], others: ['x3@300', 'x3@400', 'x2@100', 'x2@150'] };

/** Returns the offers to enlarge a reward that the player can use now. */
export function listOffers(kind: RewardKind, amount: number): RewardOffer[] {
  const isMatch3 = quarvel.config.type === 'match3';
  const texts = kind === 'booster' ? boosterOffers[isMatch3 ? 'match3' : 'others'] : (offers[kind] ?? []);
  const hasVideos = quarvel.rewardedAdsManager.isAvailable('rewarded');
  return texts
    .map(parseOffer)
    .filter(({ price, isMultiplier }) => (price !== undefined || hasVideos) && (amount > 0 || !isMultiplier));
}
