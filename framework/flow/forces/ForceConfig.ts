import type { Person } from '../dialogues/dialogueStyle';
import type { BubblePlace } from '../dialogues/MinimalDialogue';

/** Content of a forced hint. */
export interface ForceConfig {
  /** Saved when the hint has been shown. A hint without an id is shown every time. */
  id?: number;
  /** Event for the statistics. */
  event?: string;
  /** Message key of the speech bubble. */
  text?: string;
  person?: Person | false;
  position?: BubblePlace;
  finger?: {
    /** Distance above the control at which the hand appears. */
    startY?: number;
    /** True to point at the first node inside the control that is marked as `forceTarget`. */
    useForceTarget?: boolean;
  };
  /** True for a control in an open window, which stays visible. */
  window?: boolean;
}
