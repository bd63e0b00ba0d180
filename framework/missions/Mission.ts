import type { MissionEntry } from './MissionEntry';
import type { MissionLogic } from './MissionLogic';

/** One mission of the player: what its kind says, and how far he is. */
export interface Mission extends Readonly<MissionEntry> {
  readonly type: number;
  /** When it began. */
  readonly started: number;
  /** What the player has reached, and what its kind keeps besides. */
  readonly result: number;
  readonly details: object;
  /** What he can pay for rounds of its mini-game. */
  readonly currency?: number;
  readonly logic?: MissionLogic;
  /** An open window hears of every change. */
  onChangeResults: () => void;

  isRunning(): boolean;
  isCompleted(): boolean;
  getTimeLeft(): number;
  /** Ends it before its time. */
  complete(): void;
  /** Adds to the result, as long as the mission runs. */
  update(amount: number, details?: object): unknown;
  updateCurrency(amount: number, details?: object): void;
  /** What a normal, a hard and a tricky level pay. */
  getLevelReward(): readonly number[];
}
