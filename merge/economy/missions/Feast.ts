import type { MissionLogic } from '../../../framework/missions/MissionLogic';
import { Game } from '../../model/Game';

/** Feast missions decide what pixel swarms carry. Restarting the planner brings the first such swarm soon. */
export class Feast implements MissionLogic {
  constructor(_mission: unknown, isNew: boolean) {
    if (isNew) Game.currentGame?.pixelsPlanner.restart();
  }
}
