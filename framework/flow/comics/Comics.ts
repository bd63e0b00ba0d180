import type { DialogueStage } from '../dialogues/Dialogue';

/** One image of a comics: an animation that plays while the persons talk. */
export interface ComicsStage {
  /** Played once before the idle animation. */
  showAnimation?: string;
  idleAnimation: string;
  /** Number of dialogue stages during which the image stays; 1 by default. */
  dialogueStages?: number;
}

/** A story scene: an animation file whose stages follow a dialogue. */
export interface Comics {
  json: string;
  stages: readonly ComicsStage[];
  dialogue: readonly DialogueStage[];
  /** An image that covers the window behind the animation. */
  background?: string;
  /** Bundles of the animation and the persons. */
  bundles?: readonly string[];
}
