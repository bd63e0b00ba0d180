import type { Person } from '../dialogues/dialogueStyle';
import type { BubblePlace } from '../dialogues/MinimalDialogue';

/** What an overlay says and how its hand points. */
export interface ForceConfig {
  /** Remembered once it was shown. Without one it comes every time. */
  id?: number;
  /** Told to our statistics. */
  event?: string;
  /** The key of what the bubble says. */
  text?: string;
  person?: Person | false;
  position?: BubblePlace;
  finger?: {
    /** Glides in from so far above its place. */
    startY?: number;
    /** Presses the first node inside the target that is marked as `forceTarget`. */
    useForceTarget?: boolean;
  };
  /** Points at something in an open window, which stays visible. */
  window?: boolean;
}
