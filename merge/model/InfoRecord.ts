import type { ButtonSettings } from '../../framework/ui/buttons/Button';
import type { Unit } from './Unit';
import type { UnitKind } from './UnitRecord';

/** Level from which players may remove units. Below it, the panel shows the button locked. */
export const MINIMAL_REMOVE_LEVEL = 6;

/** A button that sends a worker, with its own look. */
export interface BuildAction extends Pick<ButtonSettings, 'button_images'> {
  action: () => void;
  text?: string;
  /** Link of an image. */
  icon?: string;
  /** Name by which hints find the button. */
  adviceTarget?: string;
}

/** Content of a unit's info panel. Fields that are missing or 0 aren't shown. */
export interface InfoRecord {
  /** A unit shows its name, and its image when `icon` is set. A string is a message key or a name. */
  title?: Unit | (UnitKind & { icon?: boolean }) | string;
  /** Duration of the offered job in milliseconds. */
  duration?: number;
  progress?: { value: number; total: number };
  /** Harvest cycles of a generator. */
  generator?: { progress: number; total: number };
  /** Milliseconds until the prize is ready. */
  countdown?: number;
  /** Capacity left. */
  remains?: { value: number; total: number };
  actions?: {
    build?: (() => void) | BuildAction;
    /** False when no instant worker is free. */
    instant?: (() => void) | false;
    energy?: { action: () => void; energy: number };
    speedup?: { unit?: Unit; action: () => void; duration?: number };
    remove?: { unit: Unit };
  };
  /** Guide window to open, by class name. */
  guide?: { class: string; unit: Unit | UnitKind };
}
