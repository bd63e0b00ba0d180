import type { Unit } from './Unit';
import type { UnitKind } from './UnitRecord';

/** The player's level from which he may remove what stands on the island. Until then the panel only speaks of it. */
export const MINIMAL_REMOVE_LEVEL = 6;

/** What the info panel tells about a unit. It shows each part that is present and not 0. */
export interface InfoRecord {
  /** A unit is shown by its name, with its picture when `icon` is set; a text is a message key or a name. */
  title?: Unit | (UnitKind & { icon?: boolean }) | string;
  /** Length of the job offered, in milliseconds. */
  duration?: number;
  progress?: { value: number; total: number };
  /** Cycles of a generator. */
  generator?: { progress: number; total: number };
  /** Milliseconds until the prize is ready. */
  countdown?: number;
  /** Capacity left. */
  remains?: { value: number; total: number };
  actions?: {
    build?: () => void;
    /** False: there is no free instant worker. */
    instant?: (() => void) | false;
    energy?: { action: () => void; energy: number };
    speedup?: { unit: Unit; action: () => void; duration?: number };
    remove?: { unit: Unit };
  };
  /** A guide window to open, by name. */
  guide?: { class: string; unit: Unit | UnitKind };
}
