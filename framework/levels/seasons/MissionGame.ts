import type { EventMap } from '../../core/EventEmitter';
import type { Reward } from '../../data/rewards/Reward';
import { BaseGame, type BaseGameEvents } from '../../minigames/BaseGame';
import type { Mission } from '../../missions/Mission';

/** A mini-game in the window of a mission. It lives as long as the window; the mission's record holds its state. */
export class MissionGame<Events extends BaseGameEvents & EventMap<Events> = BaseGameEvents> extends BaseGame<Events> {
  /** Counted in the mission when the game finishes. */
  protected reward = 0;

  constructor(readonly mission: Mission) {
    super();
  }

  override finish(result?: object): void {
    if (this.running && this.reward > 0) this.mission.update(this.reward);
    super.finish(result);
  }

  isFinished(): boolean {
    return Boolean(this.mission.logic?.isFinished?.());
  }

  /** Ends the mission of a finished game. The mission manager then pays the prize. */
  checkIfComplete(): void {
    if (this.isFinished() && this.mission.isRunning()) this.mission.complete();
  }

  /** Returns the prize of a finished game. */
  getReward(): Reward | undefined {
    return this.mission.getPrize();
  }
}
