import { quarvel } from '../../quarvel';

/** Moves the percent sign of an amount such as "66%" before the number in Turkish. */
export const placePercentSign = (amount: string): string =>
  quarvel.settings.language === 'tr' ? amount.replace(/([\d.]+)%/, '%$1') : amount;
