import { addFonts } from '../../core/styles/addFonts';
import { COLORS } from '../../core/styles/COLORS';
import { styleTable } from '../../core/styles/styles';

addFonts({
  SALE_TEXT: { size: 44, color: COLORS.COLOR_BROWN },
  SALE_ACCENT: { size: 64, color: COLORS.COLOR_RED },
  SALE_OLD_PRICE: { size: 32, color: COLORS.COLOR_BROWN },
});

export const boostersSaleStyle = styleTable('BoostersSaleWindow', {
  width: 900,
  margin: 24,
  row: { width: 860, height: 210, padding: 30 },
  fan: { amount: 5, step: 62, size: 220, labelSize: 70 },
  button: { width: 290, height: 100, margin: 6 },
  progress: { width: 560, height: 48, margin: 24 },
  chest: { size: 130 },
  /** Seconds between the last purchase and the prize. */
  prizeTime: 1.5,
});

export const favoriteSaleStyle = styleTable('FavoriteSaleWindow', {
  width: 900,
  margin: 30,
  bonusWidth: 360,
});
