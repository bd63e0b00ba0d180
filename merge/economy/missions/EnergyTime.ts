import type { MissionLogic } from '../../../framework/missions/MissionLogic';
import { Chest } from '../../model/components/Chest';
import { Game } from '../../model/Game';

/** While this mission runs, every chest also gives energy and shows an energy icon. */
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
