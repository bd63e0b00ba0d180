import { styleTable } from '../../../core/styles/styles';

export const boostersBeforeStyle = styleTable('BoostersBefore', {
  margin: 15,
  tile: { size: 186 },
  iconSize: 120,
  price: { width: 120, height: 40, iconScale: 0.6 },
  badge: { offset: 18, width: 55 },
  unlockText: { width: 176, height: 70 },
});
