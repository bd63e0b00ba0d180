import { BattlePassMissionLogic } from '../../../framework/missions/BattlePassMissionLogic';
import { Game } from '../../model/Game';

/** The battle pass of the island, whose buildings carry its stars. */
export class IslandPassLogic extends BattlePassMissionLogic {
  /** Stars that nobody has collected in time are gone. */
  stop(): void {
    for (const unit of Game.currentGame?.map.listAvailableUnits() ?? []) if (unit.points) unit.setPoints(0);
  }
}
