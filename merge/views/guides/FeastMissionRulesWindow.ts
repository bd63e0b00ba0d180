import { missionTypes } from '../../../framework/data/missionTypes';
import type { Mission } from '../../../framework/missions/Mission';
import { GuideWindow } from './GuideWindow';
import { image } from './ScenePart';

/** Explains a feast and its prizes. */
export class FeastMissionRulesWindow extends GuideWindow {
  constructor(mission: Mission) {
    const texts = `FeastMissionRulesWindow.${mission.entry.name}`;
    const currency = mission.type === missionTypes.TYPE_COINS_FEAST ? 'coins' : 'energy';
    super({
      name: 'FeastMissionRulesWindow',
      texts,
      title: `messages:${texts}.title`,
      description: `messages:${texts}.description`,
      scenes: [
        [image('blue_light', { scale: 1.1 }), image(currency, { scale: 1.25 })],
        [image('rating', { scale: 1.3 })],
        [image('yellow_light', { scale: 0.9 }), image(`${currency}_plant_chest`, { scale: 2 })],
      ],
    });
  }
}
