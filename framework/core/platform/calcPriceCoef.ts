import { calcSource } from './calcSource';

/** What one unit of a platform's own money is worth in our statistics. */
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

/** Makes prices of different platforms comparable. Round the product to hundredths. */
export const calcPriceCoef = (): number => values[calcSource()] ?? 1;
