import { LEVELS_PER_EPISODE } from '../../core/humanReadableNumber';
import { rangeArray } from '../../core/rangeArray';
import { missionEvents } from '../../data/missionEvents';
import type { Reward } from '../../data/rewards/Reward';
import type { Mission } from '../../missions/Mission';
import type { MissionEventData, MissionLogic } from '../../missions/MissionLogic';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import { gameSaver } from '../game/GameSaver';
import { getStoreKey } from '../game/getStoreKey';
import { BonusWorld, type BonusWorldDetails } from './BonusWorld';
import { readBonusWorldType } from './BonusWorldConfig';

export class BonusWorldMissionLogic implements MissionLogic {
  readonly bonusWorld: BonusWorld;

  constructor(mission: Mission, isNew: boolean) {
    const { bonusWorldType } = quarvel.eventManager.getFeatureEvent('bonusworld')?.options ?? {};
    const details: BonusWorldDetails = mission.details;
    // The variant outlives the event: a chest may still have to be paid.
    const type = readBonusWorldType(details.type ?? bonusWorldType);
    mission.details = { ...details, type };
    this.bonusWorld = new BonusWorld(mission, type);
    const { iconForce } = mission.entry;
    if (iconForce) iconForce.text = `messages:${this.bonusWorld.config.localizationPrefix}.BonusWorld.Force`;
    if (!isNew) return;
    this.clearSavedGames();
    if (iconForce?.id !== undefined) quarvel.forces.clearForce(iconForce.id);
  }

  getSideBarJson(): string {
    return this.bonusWorld.config.sideBarJson;
  }

  needsAttention(): boolean {
    return true;
  }

  processEvent(event: number, { level }: MissionEventData): boolean {
    if (event === missionEvents.EVENT_LEVEL_FINISH && level?.episode.isBonusWorldLevel())
      this.bonusWorld.onLevelPassed(level);
    return false;
  }

  hasIntent(): boolean {
    return true;
  }

  willUseIntent(level: Level): boolean {
    return level.episode.isBonusWorldLevel();
  }

  // ——— A chest that was won and not opened before the end ———

  getPrize(): Reward | undefined {
    return this.bonusWorld.getAvailableReward()?.reward;
  }

  onRewarded(): void {
    const chest = this.bonusWorld.getAvailableReward();
    if (chest) this.bonusWorld.markReceived(chest);
  }

  canRemove(): boolean {
    return !this.getPrize();
  }

  /** Deletes saved games of an earlier season, whose levels can differ. */
  private clearSavedGames(): void {
    for (const levelNo of rangeArray(0, LEVELS_PER_EPISODE - 1))
      gameSaver.removeSave(getStoreKey(this.bonusWorld.config.bundle, levelNo));
  }
}
