import { MoneyShopWindow } from '../../../framework/store/views/MoneyShopWindow';
import './stockShops';

/** The ruby shop. */
export class HardCurrencyShopWindow extends MoneyShopWindow {}
