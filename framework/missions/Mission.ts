import type { LevelMission } from '../levels/game/levelRewards';

/** A running mission, as others see it. */
export interface Mission extends LevelMission {
  /** What only the battle pass has. */
  readonly battlePass?: { isAllTasksCompleted(): boolean };
}
