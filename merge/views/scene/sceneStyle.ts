import type { ByMode } from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';

export const sceneStyle = styleTable('MergeScene', {
  /** Dark strip behind the counters, which take two rows on upright screens. */
  topShade: { heights: [250, 170, 170] as ByMode<number> },
  /** Height of the written amount above its source. */
  changeInfo: { dy: 75 },
  flyingIcons: { scale: 0.6 },
  /** Icons first jump out of their source: the first one to (x1, y1), the last one to x2. */
  jumpCollect: {
    jumpBoth: { x1: -50, x2: 50, y1: -50, y2: -100 },
    jumpLeft: { x1: -50, x2: -150, y1: -50, y2: -100 },
    jumpRight: { x1: 50, x2: 150, y1: -50, y2: -100 },
    collect: { speed: 2600 },
  },
});
