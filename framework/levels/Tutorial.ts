import { noop } from '../core/noop';
import { quarvel } from '../quarvel';
import type { GameBase } from './game/GameBase';

/** Shows one step of a tutorial. It is called again when the player needs a reminder. */
export type TutorialStep = (this: Tutorial, game: GameBase) => void;

/** The steps of a game's tutorial. */
export interface TutorialSteps {
  /** Returns the steps in order. A step calls `next` when the player has done it. */
  list(next: () => void): readonly TutorialStep[];
  /** Gets the game before the first step. */
  setGame?(game: GameBase): void;
}

/**
 * Leads new players through their first level, step by step, and reports how far they get. A game creates it in
 * `createServices` as `levels.tutorial`; `LevelScene` starts it in levels with a tutorial.
 */
export class Tutorial {
  onStartedListener: () => void = noop;
  onFinishedListener: () => void = noop;

  private readonly steps: readonly TutorialStep[];
  private step = 0;
  private running = false;
  private game?: GameBase;

  constructor(private readonly tutorialSteps: TutorialSteps) {
    this.steps = tutorialSteps.list(() => this.nextStep());
  }

  /** Sets the game that the steps explain. The tutorial ends with it, even if the player wins before the last step. */
  setGame(game: GameBase): void {
    this.game = game;
    this.tutorialSteps.setGame?.(game);
    game.onChangeOutcomeListeners.tutorial = () => this.stop();
  }

  start(): void {
    this.running = true;
    this.setStep(0);
    this.onStartedListener();
  }

  stop(): void {
    this.running = false;
    this.step = this.steps.length;
  }

  isRunning(): boolean {
    return this.running;
  }

  nextStep(): void {
    if (this.running) this.setStep(this.step + 1);
  }

  remindStep(): void {
    if (this.running) this.steps[this.step]!.call(this, this.game!);
  }

  private setStep(step: number): void {
    const { eventLogger } = quarvel;
    this.step = step;
    this.running = step < this.steps.length;
    if (this.running) {
      eventLogger.logEvent(`tutorial_step_${step + 1}`, { step });
      if (step === 0) eventLogger.logEvent('tutorial_begin');
    } else {
      this.onFinishedListener();
      eventLogger.logEvent('fb_mobile_tutorial_completion', { step });
      eventLogger.logEvent('tutorial_complete');
    }
    this.remindStep();
  }
}
