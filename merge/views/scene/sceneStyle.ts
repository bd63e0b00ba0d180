import { styleTable } from '../../../framework/core/styles/styles';

export const sceneStyle = styleTable('MergeScene', {
  /** How high over its source the amount of a gain is written. */
  changeInfo: { dy: 75 },
  flyingIcons: { scale: 0.6 },
  /** What is gained first jumps out of its source, the first picture as far as (x1, y1), the last to x2. */
  jumpCollect: {
    jumpBoth: { x1: -50, x2: 50, y1: -50, y2: -100 },
    jumpLeft: { x1: -50, x2: -150, y1: -50, y2: -100 },
    jumpRight: { x1: 50, x2: 150, y1: -50, y2: -100 },
    collect: { speed: 2600 },
  },
});
