import type { Mission } from '../../../framework/missions/Mission';
import { FeastMissionWindow } from './FeastMissionWindow';

/** The contest for spending the most coins. */
export class CoinsFeastMissionWindow extends FeastMissionWindow {
  constructor(mission: Mission) {
    super(mission, {
      name: 'CoinsFeastMissionWindow',
      pack: { type: 'coins', price: 250, energy: 100, coins: 1000 },
      controls: ['MenuBarGoldItem', 'MenuBarLivesItem', 'MenuBarCoinsItem'],
      host: { json: '@dialogues#json#elf_json', scale: 1.4 },
    });
  }
}
