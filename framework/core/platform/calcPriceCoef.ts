import { calcSource } from './calcSource';

/** Value of one unit of a platform's own currency in our statistics. */
const values: Record<string, number> = {
  mobile_vk: 0.2625,
  web_vk: 0.2625,
  mobile_ok: 0.25,
  web_ok: 0.25,
  web_mm: 0.25,
  mobile_mm: 0.25,
  nk: 0.125,
  fotostrana: 0.375,
};

/** Returns the factor that makes prices of all platforms comparable. Round the product to two digits. */
export const calcPriceCoef = (): number => values[calcSource()] ?? 1;
