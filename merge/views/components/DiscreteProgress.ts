import { fadeTo, NineSlice, Node, repeatForever, sequence } from '../../../engine';
import { overrideStyles } from '../../../framework/core/styles/overrideStyles';
import { styleTable } from '../../../framework/core/styles/styles';

export const discreteProgressStyle = styleTable('DiscreteProgress', {
  width: 170,
  height: 25,
  /** Gap between two segments. */
  smallMargin: 1,
  dy: 0,
});

export const smallDiscreteProgressStyle = styleTable(
  'SmallDiscreteProgress',
  overrideStyles(discreteProgressStyle, { width: 80, height: 13, smallMargin: 0.5, dy: -1 }, { copy: true }),
);

/** A progress bar of equal segments, one per step. The current step blinks. */
export class DiscreteProgress extends Node {
  private readonly total: number;
  private readonly steps: NineSlice[];

  /** `left` is the number of steps after the current one. */
  constructor(left: number, total: number, { small = false } = {}) {
    super();
    this.total = Math.max(1, total);
    const suffix = small ? '_small' : '';
    const { width, height, smallMargin, dy } = small ? smallDiscreteProgressStyle : discreteProgressStyle;
    const size = { width: width + this.total * smallMargin, height };
    this.setContentSize(size.width, size.height);
    this.setAnchorPoint(0.5, 0.5);
    this.addPart(`dp_background${suffix}`, size);
    this.steps = Array.from({ length: this.total }, (_, index) => {
      const step = this.addPart(this.getFrame(index) + suffix, { width: width / this.total, height });
      step.setPosition(index * (width / this.total + smallMargin), height / 2 + dy);
      return step;
    });
    this.addPart(`dp_stroke${suffix}`, size);
    this.setStep(left);
  }

  setStep(left: number): void {
    const current = Math.min(this.total - left - 1, this.total);
    this.steps.forEach((step, index) => {
      step.stopAllActions();
      step.visible = index <= current;
      step.opacity = 255;
      if (index === current) step.runAction(repeatForever(sequence(fadeTo(0.7, 50), fadeTo(0.7, 170))));
    });
  }

  private getFrame(index: number): string {
    if (this.total === 1) return 'dp_progress_0';
    if (index === 0) return 'dp_progress_1';
    return index === this.total - 1 ? 'dp_progress_2' : 'dp_progress_3';
  }

  private addPart(frame: string, { width, height }: { width: number; height: number }): NineSlice {
    const part = new NineSlice(`@discreteprogress#frame#${frame}`);
    part.setContentSize(width, height);
    part.setAnchorPoint(0, 0.5);
    part.setPosition(0, height / 2);
    this.addChild(part);
    return part;
  }
}
