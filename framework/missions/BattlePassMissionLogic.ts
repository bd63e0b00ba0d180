import { missionEvents } from '../data/missionEvents';
import { BattlePass } from './BattlePass';
import type { Mission } from './Mission';
import type { MissionEventData, MissionLogic } from './MissionLogic';

/** A mission that is a battle pass. */
export class BattlePassMissionLogic implements MissionLogic {
  readonly battlePass: BattlePass;
  /** What could be taken when the player last looked. */
  private shownRewards = 0;

  constructor(private readonly mission: Mission) {
    this.battlePass = new BattlePass(mission);
  }

  processEvent(event: number, { amount = 0 }: MissionEventData): boolean {
    if (!this.mission.isRunning() || event !== missionEvents.EVENT_COLLECT_BATTLE_PASS_STARS) return false;
    this.battlePass.addProgress(amount);
    return true;
  }

  takesStars(): boolean {
    return !this.battlePass.isAllTasksCompleted();
  }

  needsAttention(): boolean {
    return this.battlePass.countAvailableRewards() > 0;
  }

  needDisplayWindow(): boolean {
    return (this.battlePass.getAvailableRewardsSet() & ~this.shownRewards) !== 0;
  }

  /** The player looks. */
  onDisplayWindow(): void {
    this.shownRewards = this.battlePass.getAvailableRewardsSet();
  }

  canRemoveSilently(): boolean {
    return this.battlePass.checkComplete();
  }

  canRemove(): boolean {
    return this.battlePass.countAvailableRewards() === 0;
  }

  hasLastChance(): boolean {
    return !this.battlePass.isAllTasksCompleted();
  }
}
