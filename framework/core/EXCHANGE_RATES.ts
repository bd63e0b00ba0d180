/** What one unit of the price table's currency costs in others, for shops that only know our table. */
export const EXCHANGE_RATES: Record<string, number> = {
  EUR: 0.9,
  RUB: 64.23,
  GBP: 0.79,
  DEM: 1.77,
  JPY: 108.31,
  INR: 70.86,
  FRF: 5.95,
  CAD: 1.32,
  AUD: 1.47,
  BEF: 36.58,
};
