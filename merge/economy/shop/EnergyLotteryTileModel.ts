/*
 * Presents the game's energy lottery as a shop tile. The tile keeps no state of its own: its texts
 * and availability are worked out from the lottery at each call. `isAvailable` of the lottery
 * tells whether the level has opened it, while `isReady` decides whether the tile can be used now.
 */
import { humanReadableNumber } from '../../../framework/core/humanReadableNumber';
import { quarvel } from '../../../framework/quarvel';
import { type TileDescription, TileModel } from '../../../framework/store/tiles/TileModel';
import { getLocalizedText } from '../../../framework/ui/text/getLocalizedText';
import { getGame } from '../../model/Game';
import { EnergyLottery } from '../lottery/EnergyLottery';

/** Opens the energy lottery above the shop. */
export class EnergyLotteryTileModel extends TileModel {
  override getTitle(): string {
    return getLocalizedText(this.product.title, { restoreAmount: EnergyLottery.MAX_VALUE });
  }

  override getProductDescription(): TileDescription {
    const { lottery } = this;
    // A countdown needs a point in time, so the time left is added to the current time. A lottery
    // still closed by level gets the plain description, as no wait is running.
    return lottery.isAvailable() && !lottery.isReady()
      ? { title: 'messages:EnergyLotteryProduct.waiting', countdown: Date.now() + lottery.getTimeLeft() }
      : { title: 'messages:EnergyLotteryProduct.description' };
  }

  override getCurrentPrice(): string {
    return 'messages:Claim';
  }

  /** Returns the level that opens the lottery, or "Claimed" until the next crate may be opened. */
  override getDisabledPrice(): string {
    if (this.lottery.isAvailable()) return 'messages:Claimed';
    const level = humanReadableNumber(0, EnergyLottery.AVAILABLE.level);
    return getLocalizedText('messages:EnergyLotteryProduct.level', { level });
  }

  override isAvailable(): boolean {
    return this.lottery.isReady();
  }

  override isAttention(): boolean {
    return this.isAvailable();
  }

  override buy(): boolean {
    if (!this.isAvailable()) return false;
    // The callback lets the tile refresh itself, because `buy` changes nothing in the lottery.
    quarvel.windows.open('EnergyLotteryWindow', () => this.onChangeDescription());
    return true;
  }

  private get lottery(): EnergyLottery {
    return getGame().energyLottery;
  }
}
