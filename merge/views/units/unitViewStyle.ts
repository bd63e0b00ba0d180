import { styleTable } from '../../../framework/core/styles/styles';

const center = { align: 'center' as const };

export const unitViewStyle = styleTable('UnitView', {
  /** How far a unit leans towards the cell where it would merge. */
  merge: 16,
  /** Where the number of collected stars rises over the battle pass. */
  iconPoints: { x: center, y: { align: 'center' as const, dy: 100 } },
  /** Smaller pictures are as easy to touch as this. */
  minimalSize: { width: 108, height: 80 },
  /** How high new units jump. */
  spawnHeight: 240,
  pointsAnimation: { x: center, y: center, offsetY: 50 },
});
