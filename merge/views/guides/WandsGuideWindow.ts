import { GuideWindow } from './GuideWindow';
import { picture } from './ScenePart';

/** Explains what soldiers are needed for. */
export class WandsGuideWindow extends GuideWindow {
  constructor() {
    super({
      name: 'WandsGuideWindow',
      title: 'messages:WandsGuideWindow.title',
      lowArrowFirst: true,
      scenes: [
        [picture('hiring')],
        [picture('blue_light'), picture('merging_soldiers'), picture('hand', { x: 90, y: -150 })],
        [picture('opened_fog')],
      ],
    });
  }
}
