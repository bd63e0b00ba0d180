import type { Mission } from '../../../framework/missions/Mission';
import { FeastMissionWindow } from './FeastMissionWindow';

/** The contest for spending the most energy. */
export class EnergyFeastMissionWindow extends FeastMissionWindow {
  constructor(mission: Mission) {
    super(mission, {
      name: 'EnergyFeastMissionWindow',
      pack: { type: 'energy', price: 250, energy: 250, worker: '1 day' },
      controls: ['MenuBarGoldItem', 'MenuBarLivesItem', 'MenuBarWorkersItem'],
      host: { json: '@dialogues#json#warlock_json', scale: 1.6 },
    });
  }
}
