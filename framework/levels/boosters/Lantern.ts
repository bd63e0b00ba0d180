import { missionEvents } from '../../data/missionEvents';
import { missionSemaphores } from '../../data/missionSemaphores';
import type { Mission } from '../../missions/Mission';
import type { MissionEventData, MissionLogic } from '../../missions/MissionLogic';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import { GameBase, type Outcome } from '../game/GameBase';

const MAX_STREAK = 3;

/**
 * The win streak on the player's current level, stored as the result of the lantern mission. `BoostersBefore` gives as
 * many boosters free as the streak has wins.
 */
export class Lantern implements MissionLogic {
  /** The streak at stake. It is 0 while a level is played, so that closing the game loses the streak. */
  streak: number;
  /** The streak before the running level. */
  savedStreak: number;
  /** The streak that the victory window showed last. */
  beforeShownProgress: number;

  constructor(private readonly mission: Mission) {
    const { result } = mission;
    this.streak = result;
    this.savedStreak = result;
    this.beforeShownProgress = result;
  }

  static Get(): Lantern | undefined {
    const mission = quarvel.missionManager.getRunningMission(missionSemaphores.SEMAPHORE_CUSTOM_LANTERN);
    return mission?.logic instanceof Lantern ? mission.logic : undefined;
  }

  static IsActive(level: Level): boolean {
    return Lantern.Get() !== undefined && level.isCurrentLevel();
  }

  /** Returns the streak that gives boosters for this level, or 0. */
  static GetStreak(level: Level): number {
    return Lantern.IsActive(level) ? Lantern.Get()!.streak : 0;
  }

  getCurrentStreak(): number {
    return this.savedStreak;
  }

  processEvent(event: number, { level }: MissionEventData): boolean {
    if (event !== missionEvents.EVENT_LEVEL_START || !level?.isCurrentLevel()) return false;
    this.savedStreak = this.streak;
    this.setStreak(0);
    return true;
  }

  onLevelOutcome(level: Level, outcome: Outcome): void {
    if (!level.isCurrentLevel()) return;
    if (outcome === GameBase.OUTCOME_VICTORY) this.savedStreak = Math.min(this.savedStreak + 1, MAX_STREAK);
    if (outcome === GameBase.OUTCOME_LOST) {
      this.savedStreak = 0;
      this.beforeShownProgress = 0;
    }
    this.setStreak(this.savedStreak);
  }

  private setStreak(streak: number): void {
    this.streak = streak;
    this.mission.result = 0;
    this.mission.update(streak);
  }
}
