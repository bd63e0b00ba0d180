import type { Cell } from './Cell';
import type { WhenSeen } from './DeferredEffects';
import type { Unit } from './Unit';

/** Events of the island, counted by quests, daily tasks and tutorials. */
export interface GameEvents {
  merge: { affected: Unit[] };
  spawn: { unit: Unit; affected?: Unit | Unit[] | Cell };
  harvest: { affected: Unit };
  openfog: { fog: string };
  opendragon: undefined;
  startmining: { unit: Unit };
  completemining: { unit: Unit };
  mine: { affected: Unit };
  startbuilding: { affected: Unit };
  build: { affected: Unit };
  speedup: { affected: Unit };
  /** Units; a chest passes only their kinds. */
  prizeharvested: { affected: Unit; prizes: readonly { code: string; stage: number }[] };
  buyfreeunit: { tab: number };
}
export type GameEventType = keyof GameEvents;

declare module '../../framework/core/BusEvents' {
  interface BusEvents {
    /** A move on the island. What listeners show waits for `whenSeen`. */
    gameEvent: [type: GameEventType, data: GameEvents[GameEventType], whenSeen?: WhenSeen];
  }
}
