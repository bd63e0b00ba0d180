import { quarvel } from '../../quarvel';
import { HelpOffers } from '../friends/HelpOffers';

/** Players with less gold see the offer. */
const FEW_GOLD = 100;

/** Called when the gold shop has closed: offers gold for an ad to players with little. `onPaid` shows the gold. */
export function offerFreeGold(onPaid: (amount: number) => void): void {
  const { user, windows } = quarvel;
  if (windows.isActive() || user.gold >= FEW_GOLD) return;
  HelpOffers.showIfCan('addcoinsvideo', (amount) => {
    user.setGold(user.gold + amount);
    onPaid(amount);
  });
}

/** Called when the shop for lives has closed: offers a player without lives one for an ad. */
export function offerFreeLife(): void {
  const { lives, windows } = quarvel;
  if (!windows.isActive() && lives.isEmpty()) HelpOffers.showIfCan('addlivesvideo', (amount) => lives.give(amount));
}
