import { quarvel } from '../quarvel';
import { getLocalizedText } from '../ui/text/getLocalizedText';
import type { MoneyProduct } from './MoneyProducts';

/** Returns the description for a portal's payment dialog. The same product pays more gold in some games. */
export const describeProduct = ({ description, reward }: MoneyProduct): string =>
  getLocalizedText(description, { gold: reward?.gold?.toLocaleString(quarvel.settings.language) });
