import type { Mission } from './Mission';
import type { MissionEventData } from './MissionLogic';

/** Answers for a game without missions: none runs, and nobody listens to what happens. */
export class MissionManager {
  getInfo(): unknown[] {
    return [];
  }

  updateInfo(_records: unknown[], _fromServer: boolean): void {}

  findByType(_type: number): Mission | undefined {
    return undefined;
  }

  getRunningMission(_semaphore: number): Mission | undefined {
    return undefined;
  }

  /** True when a mission took it. */
  dispatchEvent(_event: number, _data?: MissionEventData): boolean {
    return false;
  }

  /** Starts and ends missions whose time has come. */
  run(): void {}

  /** Puts away the finished ones that end without a word. */
  removeSilents(): void {}

  /** One that has ended and waits to be shown. */
  anyCompleted(): Mission | undefined {
    return undefined;
  }

  displayCompleted(_mission: Mission): void {}

  /** One that has begun and waits to be introduced. */
  pendingStartWindow(): Mission | undefined {
    return undefined;
  }

  showStartWindow(): void {}
}
