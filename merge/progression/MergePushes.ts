import type { PushType } from '../../framework/data/reminders/pushTypes';
import { quarvel } from '../../framework/quarvel';
import type { Component, ComponentType } from '../model/Component';
import { Buildable } from '../model/components/Buildable';
import { Castle } from '../model/components/Castle';
import { Fruit } from '../model/components/Fruit';
import { MagicPlant } from '../model/components/MagicPlant';
import { MakesOrder } from '../model/components/MakesOrder';
import { Mineable } from '../model/components/Mineable';
import { MiniGame } from '../model/components/MiniGame';
import { Game } from '../model/Game';

/** Lets the device call the player back for the next thing of each kind that will be ready on the island. */
export class MergePushes {
  /** The units that were loaded have told nobody yet. */
  constructor() {
    this.updateFruits();
    this.updateCastles();
    this.updateOrders();
  }

  updateBuilt(): void {
    remind('BUILDING_BUILT', getJobTime(Buildable));
  }
  updateChopped(): void {
    remind('TREE_CHOPPED', getJobTime(Mineable));
  }
  updateOrders(): void {
    remind('ORDER_READY', ...listTimes(MakesOrder, (order) => (order.isCooking() ? order.getTimeLeft() : undefined)));
  }
  updateCastles(): void {
    remind('CASTLE_PRIZE', ...listTimes(Castle, (castle) => castle.timeToReady()));
  }
  updateMiniGames(): void {
    remind('MINI_GAME_PRIZE', ...listTimes(MiniGame, (game) => game.timeToReady()));
  }
  updateFruits(): void {
    remind('FRUIT_RIPE', ...listTimes(Fruit, (plant) => plant.timeToReady()));
  }
  updateMagicPlants(): void {
    remind('MAGIC_PLANT_READY', ...listTimes(MagicPlant, (plant) => plant.getTimeLeft()));
  }
}

/** The nearest of the times counts. Where nothing is under way, the device forgets what it was told before. */
function remind(type: PushType, ...times: (number | undefined)[]): void {
  const { localPushes } = quarvel;
  const next = Math.min(...times.map((time) => time || Number.POSITIVE_INFINITY));
  localPushes.cancelPush(type);
  if (next < Number.POSITIVE_INFINITY) localPushes.sendPush(type, next);
}

const getJobTime = (kind: ComponentType<Component>) => Game.currentGame?.workers.findLeastBusy(kind)?.getTimeLeft();

function listTimes<T extends Component>(
  kind: ComponentType<T>,
  getTime: (component: T) => number | undefined,
): (number | undefined)[] {
  const units = Game.currentGame?.listUnitsByType(kind) ?? [];
  return units.map((unit) => getTime(unit.findComponent(kind)!));
}
