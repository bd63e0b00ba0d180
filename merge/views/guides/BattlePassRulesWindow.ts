import { GuideWindow } from './GuideWindow';
import { figure, image, prizes, unit } from './ScenePart';

/** Explains the battle pass of the construction season. */
export class BattlePassRulesWindow extends GuideWindow {
  constructor() {
    super({
      name: 'BattlePassRulesWindow',
      title: 'messages:BattlePassRulesWindow.title',
      scenes: [
        [image('blue_light', { scale: 1.2 }), image('worker_building', { scale: 0.8 })],
        [
          image('ground', { y: -90 }),
          image('rays', { y: 110, scale: 0.7 }),
          unit({ code: 'wood', stage: 6 }, { y: -30, scale: 1.5 }),
          figure('@merge#json#battle_star', 'idle', { y: 130, scale: 1.5 }),
          image('hand', { x: 70, y: 80 }),
        ],
        prizes,
      ],
    });
  }
}
