import { MissionGame } from './MissionGame';

/** A book that fills with the stickers of won levels, the mission's currency. */
export class StickersCollection extends MissionGame {
  /** Puts all new stickers into the book. */
  open(): void {
    const { mission } = this;
    const { currency = 0 } = mission;
    mission.updateCurrency(-currency);
    mission.update(currency);
    if (this.isFinished()) this.finish();
  }
}
