import { styleTable } from '../../../framework/core/styles/styles';

export const mapStyle = styleTable('Map2dView', {
  /** The drawn size of one cell of the island. */
  cell: { width: 174, height: 100 },
  /** Where the shine of a bonus stands, measured from the middle of the merged units. */
  mergeBonus: { x: 0, y: 30 },
});
