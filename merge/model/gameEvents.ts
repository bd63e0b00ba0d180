import type { Cell } from './Cell';
import type { Unit } from './Unit';

/** What happens on the island and others count: quests, daily tasks, tutorials. */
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
  /** `prizes` lists units, or just their kinds when a chest opens. */
  prizeharvested: { affected: Unit; prizes: readonly { code: string; stage: number }[] };
  buyfreeunit: { tab: number };
}
export type GameEventType = keyof GameEvents;
