import { styleTable } from '../../../framework/core/styles/styles';

const center = { align: 'center' as const };

export const unitViewStyle = styleTable('UnitView', {
  /** How far a unit leans towards the cell where it would merge. */
  merge: 16,
  /** Where the number of collected points appears over the battle-pass icon. */
  iconPoints: { x: center, y: { align: 'center' as const, dy: 100 } },
  /** Smallest touchable size of a unit. */
  minimalSize: { width: 108, height: 80 },
  /** Jump height of new units. */
  spawnHeight: 240,
  pointsAnimation: { x: center, y: center, offsetY: 50 },
});
