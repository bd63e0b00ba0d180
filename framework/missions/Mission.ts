import type { LevelMission } from '../levels/game/levelRewards';

/** A running mission, as others see it. */
export interface Mission extends LevelMission {
  /** What only the battle pass has. */
  readonly battlePass?: { isAllTasksCompleted(): boolean };
  readonly logic?: {
    /** The player can take something that he hasn't been shown yet. */
    needDisplayWindow?(): boolean;
  };
  /** The window that shows it, by name. */
  readonly view: string;
}
