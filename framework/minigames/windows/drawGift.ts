import { Random } from '../../core/Random';
import { getRewardsConfig } from '../../data/rewards/getRewardsConfig';
import type { Reward } from '../../data/rewards/Reward';
import { quarvel } from '../../quarvel';

/** Draws the gift of a day. Beginners have lists of their own, as far as the game has them. */
export function drawGift(): Reward {
  const { episode } = quarvel.user;
  const { MiniGame = [], MiniGameBeginner, MiniGameNovice } = getRewardsConfig();
  const special = episode <= 1 ? MiniGameBeginner : episode <= 3 ? MiniGameNovice : undefined;
  // The first draw counts in any case: what is drawn later stays as it is.
  const usual = Random.choose(MiniGame);
  return quarvel.user.prepareRewardByRich((special && Random.choose(special)) ?? usual ?? {});
}
