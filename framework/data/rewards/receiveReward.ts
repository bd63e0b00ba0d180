import { parseInterval } from '../../core/time/parseInterval';
import { quarvel } from '../../quarvel';
import { missionTypes } from '../missionTypes';
import { TempGoods } from '../TempGoods';
import { formatUnlimitedLives } from './formatUnlimitedLives';
import { isPayable } from './payable';
import type { Reward } from './Reward';

/**
 * Adds a reward to the player's account, for places without a running game that would animate it. Rewards for the
 * island are ignored. A silent payment isn't reported.
 */
export function receiveReward(reward: Reward, { silent = false } = {}): void {
  const { audio, boostersCounter, config, eventLogger, lives, missionManager, tempGoods, user } = quarvel;
  const { gold = 0, exp = 0, boosters = {}, unlimitedLives } = reward;
  let value = gold;
  audio.playSound('@main#url#shop_buy_effect');
  if (gold) user.setGold(user.gold + gold);
  if (exp && isPayable('exp')) user.setExp(user.exp + exp);
  for (const [id, amount] of Object.entries(boosters)) {
    if (amount <= 0) continue;
    boostersCounter.add(Number(id), amount);
    value += amount * (config.prices.boosters[Number(id)]?.[1] ?? 0);
  }
  if (unlimitedLives) {
    const { interval } = formatUnlimitedLives(unlimitedLives);
    tempGoods.buyGood(TempGoods.UNLIMITED_LIVES, parseInterval(interval));
    lives?.onBuyUnlimitedLivesListener();
  }
  if (reward.stars) quarvel.starChest?.addStars(reward.stars);
  if (reward.gun) quarvel.gun.addAmount(reward.gun);
  if (reward.wardrobe) missionManager.findByType(missionTypes.TYPE_WARDROBE)?.logic?.reachStage?.(reward.wardrobe);
  for (const [hero, level] of reward.herolevels ?? []) quarvel.heroes?.setLevel(hero, level);
  const energy = reward.lives ?? reward.energy;
  if (energy) lives?.give(energy);
  if (!silent) eventLogger.logEvent('reward_received', { amount: value });
}
