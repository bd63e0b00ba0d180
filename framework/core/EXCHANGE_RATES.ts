/** Units of each currency for one unit of our price table, for shops that only use our table. */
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
