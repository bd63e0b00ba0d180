import { playerActivity } from '../../framework/core/platform/playerActivity';
import { MiniGame } from './components/MiniGame';
import type { Merge } from './Merge';
import { miniGameVisit } from './miniGameVisit';

/** Pays the result of a mini-game and opens conquered land. Returns the milliseconds that the animations take. */
export function receiveMiniGame(game: Merge): number {
  const visit = miniGameVisit.take();
  if (!visit) return 0;
  // Soldiers fight without the player's touches.
  playerActivity.notePlaying();
  const { x, y, reward, fog } = visit;
  const unit = game.map.getUnit(x, y);
  const silently = { withoutDelta: true };
  if (reward?.coins) game.addCoins(reward.coins, unit, silently);
  if (reward?.energy) game.addEnergy(reward.energy, unit, silently);
  if (reward?.gold) game.addRubies(reward.gold, unit, silently);
  if (reward?.canceled) unit?.findComponent(MiniGame)?.makeReady();
  if (fog) game.map.getFog(x, y)?.fogBlock?.unlock();
  if (fog) return 2000;
  return reward ? 300 : 0;
}
