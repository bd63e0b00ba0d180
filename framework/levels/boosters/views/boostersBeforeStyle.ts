import { styleTable } from '../../../core/styles/styles';

export const boostersBeforeStyle = styleTable('BoostersBefore', {
  margin: 15,
  tile: { size: 186 },
  iconSize: 120,
  badge: { offset: 18, width: 55 },
  unlockText: { width: 176, height: 70 },
});
