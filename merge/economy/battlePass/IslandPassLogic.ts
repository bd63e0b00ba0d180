import { BattlePassMissionLogic } from '../../../framework/missions/BattlePassMissionLogic';
import type { Mission } from '../../../framework/missions/Mission';
import { Game } from '../../model/Game';
import type { Unit } from '../../model/Unit';

/** The battle pass of the island, whose buildings carry its stars. */
export class IslandPassLogic extends BattlePassMissionLogic {
  constructor(mission: Mission, isNew: boolean) {
    super(mission);
    // The last season may have ended while the game was closed: its stars are still stored with their buildings.
    if (isNew) for (const unit of listUnits()) unit.save();
  }

  /** Stars that nobody has collected in time are gone. */
  stop(): void {
    for (const unit of listUnits()) if (unit.points) unit.setPoints(0);
  }
}

const listUnits = (): readonly Unit[] => Game.currentGame?.map.listAvailableUnits() ?? [];
