import { GuideWindow } from './GuideWindow';
import { image } from './ScenePart';

/** Explains the numbers in the mine. */
export class MineGuideWindow extends GuideWindow {
  constructor() {
    super({
      name: 'MineGuideWindow',
      title: 'messages:Units.dragonmine.stage1.name',
      scenes: [[image('mine_numbers')], [image('mine_rocks')], [image('yellow_light'), image('mine_prizes')]],
    });
  }
}
