/*
 * Passes the base guide window a title and three illustrations, one inner array per card; the
 * third lays its prize picture over a light.
 */
import { GuideWindow } from './GuideWindow';
import { image } from './ScenePart';

/** Explains the numbers in the mine. */
export class MineGuideWindow extends GuideWindow {
  constructor() {
    super({
      name: 'MineGuideWindow',
      title: 'messages:Units.dragonmine.stage1.name',
      scenes: [
        [image('mine_numbers', { scale: 1.4 })],
        [image('mine_rocks', { scale: 1.35 })],
        [image('yellow_light', { scale: 1.2 }), image('mine_prizes', { scale: 1.2 })],
      ],
    });
  }
}
