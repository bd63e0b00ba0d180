import type { Mission } from '../../missions/Mission';
import type { MissionLogic } from '../../missions/MissionLogic';

/** The stickers collection is won when the book is full. The mission's result counts the stickers in it. */
export class StickersCollectionLogic implements MissionLogic {
  static readonly STICKERS = 25;

  constructor(private readonly mission: Mission) {
    // The page was closed between the last sticker and the payment of the prize.
    if (this.isFinished()) mission.complete();
  }

  isFinished(): boolean {
    return this.mission.result >= StickersCollectionLogic.STICKERS;
  }

  isMinigameReadyToFinish(): boolean {
    const { result, currency = 0 } = this.mission;
    return result + currency >= StickersCollectionLogic.STICKERS;
  }

  /** True when the main scene must open before the next level, to give the prize for a full book. */
  skipNext(): boolean {
    return this.mission.isRunning() && this.isMinigameReadyToFinish();
  }
}
