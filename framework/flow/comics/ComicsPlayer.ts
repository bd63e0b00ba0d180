import type { ComicsStage } from './Comics';

/** The part of an animation file that a comics uses. */
interface Figure {
  setIdle(name: string): void;
  setAnimationAndIdleAfter(animation: string, idle: string): void;
}

/** Changes a comics' images while its dialogue goes on. The last image stays. */
export class ComicsPlayer {
  private stage = -1;
  /** Number of further dialogue stages during which the image stays. */
  private left = 0;

  constructor(
    private readonly stages: readonly ComicsStage[],
    private readonly figure: Figure,
  ) {}

  /** Called at each stage of the dialogue, the first included. */
  onChangeStage(): void {
    if (this.left < 1) this.next();
    this.left--;
  }

  private next(): void {
    const stage = this.stages[this.stage + 1];
    if (!stage) return;
    this.stage++;
    this.left = stage.dialogueStages ?? 1;
    const { showAnimation, idleAnimation } = stage;
    if (showAnimation) this.figure.setAnimationAndIdleAfter(showAnimation, idleAnimation);
    else this.figure.setIdle(idleAnimation);
  }
}
