import { ActionPlayer } from '../../../framework/flow/ActionPlayer';
import type { Step } from '../../../framework/flow/Metha';
import type { RewardWindow } from '../../../framework/windows/reward/RewardWindow';
import { Game } from '../../model/Game';
import { gameReceiveRewards } from './gameReceiveRewards';

/** Milliseconds during which the island stays visible while new units land. */
const LANDING = 1200;

/** Makes reward windows pay into the running game: rewards fly to counters and cells before the window closes. */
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
