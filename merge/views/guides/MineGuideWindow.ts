import { GuideWindow } from './GuideWindow';
import { picture } from './ScenePart';

/** Explains the numbers in the mine. */
export class MineGuideWindow extends GuideWindow {
  constructor() {
    super({
      name: 'MineGuideWindow',
      title: 'messages:Units.dragonmine.stage1.name',
      scenes: [[picture('mine_numbers')], [picture('mine_rocks')], [picture('yellow_light'), picture('mine_prizes')]],
    });
  }
}
