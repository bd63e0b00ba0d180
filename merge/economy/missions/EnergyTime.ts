import type { MissionLogic } from '../../../framework/missions/MissionLogic';
import { Chest } from '../../model/components/Chest';
import { Game } from '../../model/Game';

/** Hours in which every chest brings energy, and says so. */
export class EnergyTime implements MissionLogic {
  constructor() {
    for (const chest of listChests()) chest.onShowEnergyIcon();
  }

  stop(): void {
    for (const chest of listChests()) if (!chest.alwaysEnergy()) chest.onHideEnergyIcon();
  }

  canRemoveSilently(): boolean {
    return true;
  }
}

const listChests = (): Chest[] =>
  (Game.currentGame?.map.listAvailableUnits() ?? []).flatMap((unit) => unit.findComponent(Chest) ?? []);
