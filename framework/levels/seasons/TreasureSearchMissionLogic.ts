import type { Mission } from '../../missions/Mission';
import type { MissionLogic } from '../../missions/MissionLogic';

/** The treasure search is won when all gems are found. The mission's result counts them. */
export class TreasureSearchMissionLogic implements MissionLogic {
  static readonly GEMS = 4;

  constructor(private readonly mission: Mission) {
    // The page was closed between the last gem and the payment of the prize.
    if (this.isFinished()) mission.complete();
  }

  isFinished(): boolean {
    return this.mission.result >= TreasureSearchMissionLogic.GEMS;
  }
}
