import type { MissionLogic } from '../../../framework/missions/MissionLogic';
import { Game } from '../../model/Game';

/** While a feast lasts, the swarms bring what it is about; the next one comes soon after it has begun. */
export class Feast implements MissionLogic {
  constructor(_mission: unknown, isNew: boolean) {
    if (isNew) Game.currentGame?.pixelsPlanner.restart();
  }
}
