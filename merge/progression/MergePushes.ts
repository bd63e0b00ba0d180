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

/** Schedules one local notification for each kind of waiting time on the island: the one that ends first. */
export class MergePushes {
  /** Units don't report their times while they are loaded, so the constructor asks for them. */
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

/** Replaces the notification with one for the shortest time. Without a time it is only cancelled. */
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
