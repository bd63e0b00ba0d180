import { Node, repeat, Sprite, scaleTo, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { Spine } from '../../../framework/ui/spine/Spine';
import { CountDownView, type ShownCountDown } from '../../../framework/ui/widgets/CountDownView';
import { componentTimerStyle } from './componentStyles';

/** Who does the job that the timer shows. */
export interface TimedWorker {
  /** From the first stroke to the last, in milliseconds. */
  getFullJobTime(): number | undefined;
  /** The game stops. */
  onClear: () => void;
}

/** The clock of a job, under the unit that is worked on: a hammer, the time left, and a bar that empties with it. */
export class ComponentTimer<W extends TimedWorker = TimedWorker> extends Node {
  private timerNode?: Node;

  constructor(
    protected readonly worker: W,
    private countDown: ShownCountDown & { stop(): void },
  ) {
    super();
    this.createTimer(countDown);
    this.createAnimation();
    worker.onClear = this.createListener(() => this.countDown.stop());
  }

  /** Shows another countdown; the one before ends. */
  protected createTimer(countDown: ShownCountDown & { stop(): void }): void {
    this.countDown = countDown;
    this.timerNode?.removeFromParent();
    const { timer, icon, text } = componentTimerStyle;
    const node = new Node();
    node.setContentSize(timer.width, timer.height);
    node.setAnchorPoint(0.5, 0.5);
    const view = new CountDownView(countDown, {
      font: FONTS.COMPONENT_TIMER_TEXT!,
      timerPosition: text,
      bar: {
        width: timer.width,
        height: timer.height,
        minProgressWidth: timer.barMinWidth,
        fullValue: this.worker.getFullJobTime(),
        progress: '@discreteprogress#frame#progress_bar_blue',
        background: '@discreteprogress#frame#dp_background_small',
        foreground: '@discreteprogress#frame#dp_stroke',
        progressFrames: true,
      },
    });
    view.setPosition(timer.width / 2, timer.height / 2);
    node.addChild(view);
    const clock = new Sprite('@mergeui#frame#timer_icon_png');
    clock.setPosition(icon.left + clock.width / 2, timer.height / 2);
    node.addChild(clock);
    this.addChild(node);
    this.timerNode = node;
  }

  /** Time flies: the timer beats meanwhile, about once a second. */
  protected runFastCountdownAnimation(duration: number): void {
    const seconds = duration / 1000;
    const beats = Math.ceil(seconds);
    const half = seconds / beats / 2;
    this.timerNode?.runAction(repeat(sequence(scaleTo(half, 1.15), scaleTo(half, 1)), beats));
  }

  private createAnimation(): void {
    const hammer = new Spine('@mergeui#json#timer_json');
    hammer.setPosition(0, componentTimerStyle.animation.y);
    hammer.setIdle('animation');
    this.addChild(hammer);
  }
}
