/*
 * Drives the inherited harvest animation from the waiting state of a mini-game.
 */
import type { MiniGame } from '../../model/components/MiniGame';
import { miniGameStyle } from './componentStyles';
import { HarvestView } from './HarvestView';

/** Shows whether the mini-game can be played. */
export class MiniGameView extends HarvestView {
  constructor(minigame: MiniGame) {
    super();
    this.build(miniGameStyle.animation.dy);
    minigame.onStartWait = this.createListener(() => this.startWait());
    minigame.onCompleteWait = this.createListener(() => this.completeWait());
    this.startWait();
    // Waiting is entered first in either case; a prize that is already there completes it at once.
    if (minigame.isPrizeReady()) this.completeWait();
  }
}
