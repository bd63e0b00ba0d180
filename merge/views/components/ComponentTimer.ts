import { Node, repeat, Sprite, scaleTo, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { Spine } from '../../../framework/ui/spine/Spine';
import { CountDownView, type ShownCountDown } from '../../../framework/ui/widgets/CountDownView';
import { componentTimerStyle } from './componentStyles';

/** The worker whose job the timer shows. */
export interface TimedWorker {
  /** Duration of the whole job in milliseconds. */
  getFullJobTime(): number | undefined;
  /** Called when the game stops. */
  onClear: () => void;
}

/** The timer under a unit that is being worked on: a hammer, the remaining time and a progress bar. */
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

  /** Replaces the countdown and stops the previous one. */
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

  /** Pulses about once a second while the timer quickly runs down by the saved time. */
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
