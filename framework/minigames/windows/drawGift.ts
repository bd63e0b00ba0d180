import { Random } from '../../core/Random';
import { getRewardsConfig } from '../../data/rewards/getRewardsConfig';
import type { Reward } from '../../data/rewards/Reward';
import { quarvel } from '../../quarvel';

/** Draws the daily gift, for beginners from separate lists if the game has them. */
export function drawGift(): Reward {
  const { episode } = quarvel.user;
  const { MiniGame = [], MiniGameBeginner, MiniGameNovice } = getRewardsConfig();
  const special = episode <= 1 ? MiniGameBeginner : episode <= 3 ? MiniGameNovice : undefined;
  // Always draw from the common list, so that later draws of the seeded generator don't depend on the episode.
  const usual = Random.choose(MiniGame);
  return quarvel.user.prepareRewardByRich((special && Random.choose(special)) ?? usual ?? {});
}
