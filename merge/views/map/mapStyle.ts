import { styleTable } from '../../../framework/core/styles/styles';

export const mapStyle = styleTable('Map2dView', {
  /** Size of one cell on the screen, at zoom 1. */
  cell: { width: 174, height: 100 },
  /** Offset of the bonus animation from the middle of the merged units. */
  mergeBonus: { x: 0, y: 30 },
});
