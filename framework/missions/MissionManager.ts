import type { Mission } from './Mission';

/** Answers for a game without missions: none runs, and nobody listens to what happens. */
export class MissionManager {
  findByType(_type: number): Mission | undefined {
    return undefined;
  }

  getRunningMission(_semaphore: number): Mission | undefined {
    return undefined;
  }

  /** True when a mission took it. */
  dispatchEvent(_event: number, _data?: unknown): boolean {
    return false;
  }
}
