import { GuideWindow } from './GuideWindow';
import { image } from './ScenePart';

/** Explains what soldiers are needed for. */
export class WandsGuideWindow extends GuideWindow {
  constructor() {
    super({
      name: 'WandsGuideWindow',
      title: 'messages:WandsGuideWindow.title',
      lowArrowFirst: true,
      scenes: [
        [image('hiring')],
        [image('blue_light'), image('merging_soldiers'), image('hand', { x: 90, y: -150 })],
        [image('opened_fog')],
      ],
    });
  }
}
