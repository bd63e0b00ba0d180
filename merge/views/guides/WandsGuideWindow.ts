/*
 * Passes the base guide window a title and three illustrations of soldiers. Parts of a scene are
 * listed from back to front, so the hand comes after the merging soldiers.
 */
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
        [image('hiring', { scale: 1.3 })],
        [
          image('blue_light', { scale: 1.15 }),
          image('merging_soldiers', { scale: 1.25 }),
          image('hand', { x: 120, y: -170 }),
        ],
        [image('opened_fog', { scale: 1.3 })],
      ],
    });
  }
}
