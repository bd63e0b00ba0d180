import type { ByMode } from '../../../engine';
import type { Person } from '../dialogues/dialogueStyle';
import type { BubblePlace } from '../dialogues/MinimalDialogue';

/** Position of the pointing hand. */
export interface ForceFinger {
  /** Offset from the control's position. */
  x?: number;
  y?: number;
  /** Distance above the control at which the hand appears. */
  startY?: number;
  /** Turns the whole hand, in degrees. */
  rotation?: number;
  /** True to point at the first node inside the control that is marked as `forceTarget`. */
  useForceTarget?: boolean;
}

/** Content of a forced hint. A value that depends on the running game can be a getter. */
export interface ForceConfig {
  /** Saved when the hint has been shown; at most 51. A hint without an id is shown every time. */
  id?: number;
  /** Event for the statistics. */
  event?: string;
  /** Message key of the speech bubble. */
  text?: string;
  person?: Person | false;
  position?: BubblePlace;
  /** False for a hint without a hand. */
  finger?: ByMode<ForceFinger> | false;
  /** True for a control in an open window, which stays visible. */
  window?: boolean;
  /** True when a touch anywhere ends the hint, and also reaches what is behind it. */
  closeByTouchInShadow?: boolean;
}
