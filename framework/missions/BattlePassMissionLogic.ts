import { missionEvents } from '../data/missionEvents';
import { BattlePass } from './BattlePass';
import type { Mission } from './Mission';
import type { MissionEventData, MissionLogic } from './MissionLogic';

export class BattlePassMissionLogic implements MissionLogic {
  readonly battlePass: BattlePass;
  /** Rewards that could be taken when the window was last open. */
  private shownRewards = 0;

  constructor(private readonly mission: Mission) {
    this.battlePass = new BattlePass(mission);
  }

  processEvent(event: number, { amount = 0 }: MissionEventData): boolean {
    const { eventType = missionEvents.EVENT_COLLECT_BATTLE_PASS_STARS } = this.mission.entry;
    if (!this.mission.isRunning() || event !== eventType) return false;
    this.battlePass.addProgress(amount);
    return true;
  }

  takeLevelReward(amount: number): void {
    if (this.mission.isRunning()) this.battlePass.addProgress(amount);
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

  /** Call it when the pass window opens. */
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
