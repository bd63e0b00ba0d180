import { BattlePassMissionLogic } from '../../../framework/missions/BattlePassMissionLogic';
import type { Mission } from '../../../framework/missions/Mission';
import { Game } from '../../model/Game';
import type { Unit } from '../../model/Unit';

/** Battle pass of the island: finished buildings carry its stars until the player collects them. */
export class IslandPassLogic extends BattlePassMissionLogic {
  constructor(mission: Mission, isNew: boolean) {
    super(mission);
    // A season that ended while the game was closed left its stars in the stored buildings: saving drops them.
    if (isNew) for (const unit of listUnits()) unit.save();
  }

  /** Removes the stars that weren't collected in time. */
  stop(): void {
    for (const unit of listUnits()) if (unit.points) unit.setPoints(0);
  }
}

const listUnits = (): readonly Unit[] => Game.currentGame?.map.listAvailableUnits() ?? [];
