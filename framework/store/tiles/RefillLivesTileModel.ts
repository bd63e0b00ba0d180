/*
 * Exchanges 100 gold for the maximum amount of lives within a single call of `buy`.
 */
import { quarvel } from '../../quarvel';
import { TileModel } from './TileModel';

/** Fills the lives of a level game. */
export class RefillLivesTileModel extends TileModel {
  static readonly PRICE = 100;

  override getCurrentPrice(): number {
    return RefillLivesTileModel.PRICE;
  }

  override buy(onSuccess: () => void): boolean {
    const { user, lives, eventLogger, audio } = quarvel;
    // Paying comes first: when the gold can't be taken, no lives are given and `onSuccess` isn't
    // called.
    if (!user.takeGold(RefillLivesTileModel.PRICE)) return false;
    eventLogger.logEvent('lives_bought');
    lives.give(lives.maxAmount);
    audio.playSound('@main#url#shop_buy_effect');
    onSuccess();
    return true;
  }
}
