import { ActionPlayer } from '../../../framework/flow/ActionPlayer';
import type { Step } from '../../../framework/flow/Metha';
import type { RewardWindow } from '../../../framework/windows/reward/RewardWindow';
import { Game } from '../../model/Game';
import { gameReceiveRewards } from './gameReceiveRewards';

/** Milliseconds in which new units land, with the island in sight. */
const LANDING = 1200;

/** While the island is open, the rewards of a window fly to their counters, and units onto the land, before it closes. */
export function payInGame(window: RewardWindow, next: () => void): void {
  const { rewardsList } = window;
  const game = Game.currentGame;
  const reward = game && window.takeReward();
  if (!reward) {
    next();
    return;
  }
  const { counter } = game;
  const fly: Step = (goOn) => void counter.setTimeout(goOn, gameReceiveRewards(rewardsList, 300));
  const land: Step = (goOn) => {
    window.hideSelf();
    counter.setTimeout(goOn, LANDING);
  };
  new ActionPlayer([fly, reward.unit && land]).play(next);
}
