import { Node } from '../../../engine';
import { Messages } from '../../../framework/core/Messages';
import { dialogueViewStyle } from '../../../framework/flow/dialogues/dialogueStyle';
import { MinimalDialogue } from '../../../framework/flow/dialogues/MinimalDialogue';
import { quarvel } from '../../../framework/quarvel';
import type { MergeTutorial } from '../../progression/tutorials/MergeTutorial';
import type { TutorialStep } from '../../progression/tutorials/MergeTutorials';

/**
 * Seconds until the bubble returns after a window. A player who takes an order there first sees the camera move to its
 * hero, and would otherwise be asked again for what they have just done.
 */
const AFTER_WINDOW = 1.2;

/** The text of a tutorial step, in a bubble at the lower edge of the screen. It hides while a window is open. */
export class MergeTutorialView extends Node {
  /** The current bubble, also while a window hides it. */
  dialogue?: MinimalDialogue;
  private textFilter?: () => boolean;

  constructor(tutorial: MergeTutorial) {
    super();
    this.zOrder = 12;
    tutorial.on('showTutorialStep', (step) => this.say(step), this);
    tutorial.on('answerTutorialStep', () => this.fallSilent(), this);
    tutorial.on('finishTutorialStep', () => this.fallSilent(), this);
    const { onOpenListeners, onCloseListeners } = quarvel.windows;
    onOpenListeners.tutorial = this.createListener(() => this.dialogue?.hide());
    onCloseListeners.tutorial = this.createListener(() => this.speakAgain());
  }

  private say({ text, textFilter, person = '' }: TutorialStep): void {
    this.fallSilent();
    if (!text || !Messages.has(text) || textFilter?.() === false) return;
    this.textFilter = textFilter;
    this.dialogue = new MinimalDialogue({ text, person: dialogueViewStyle.persons[person] });
    this.addChild(this.dialogue);
  }

  private speakAgain(): void {
    if (this.textFilter?.() === false) this.fallSilent();
    else this.dialogue?.showUp(AFTER_WINDOW);
  }

  private fallSilent(): void {
    this.dialogue?.remove();
    this.dialogue = this.textFilter = undefined;
  }
}
