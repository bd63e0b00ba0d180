import { quarvel } from '../../../framework/quarvel';

/** While the stalls of the market don't open, nobody is sent there, nor for what only they sell. */
export const isMarketOpen = (): boolean => quarvel.windows.isRegistered('UnitsShopWindow');
