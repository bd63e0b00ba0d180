import { call, delay, Node, sequence } from '../../../../engine';
import { noop } from '../../../core/noop';
import type { FontStyle } from '../../../core/styles/FontStyle';
import { quarvel } from '../../../quarvel';
import { swell } from '../../../ui/effects/swell';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import type { ImageFont } from '../../../ui/text/ImageFont';
import type { LabelTTF } from '../../../ui/text/LabelTTF';

interface CounterOptions {
  /** First and last number; it can also count down. */
  from: number;
  to: number;
  font: FontStyle;
  /** Scale of a new number, relative to the others. */
  scale?: number;
  /** Seconds in which a number grows, shrinks and rests, each. */
  time?: number;
  /** True to play the sound of each number. */
  sfx?: boolean;
  onFinish?: () => void;
}

/** A number that counts step by step. */
export class AnimatedCounterComponent extends Node {
  private readonly text: LabelTTF | ImageFont;
  private current: number;
  private isPaused = false;
  private isStepping = false;
  private isStarted = false;

  constructor(private readonly options: CounterOptions) {
    super();
    this.current = options.from;
    this.text = generateTTFText(this.current, options.font);
    this.setContentSize2(this.text.width, this.text.height);
    this.setAnchorPoint2();
    this.put(this.text);
  }

  /** Counts from the first number, also after an earlier run. */
  runAnimation(): void {
    if (!this.isStarted) this.current = this.options.from;
    this.isStarted = true;
    this.step();
  }

  /** Stops before the next number. The current number's animation continues to its end. */
  pauseCountdown(): void {
    this.isPaused = true;
  }

  resumeCountdown(): void {
    this.isPaused = false;
    this.step();
  }

  private step(): void {
    if (this.isPaused || this.isStepping || !this.isStarted) return;
    const { from, to, scale = 1.3, time = 0.3, sfx, onFinish = noop } = this.options;
    const increment = Math.sign(to - from);
    if (this.current === to + increment) {
      this.isStarted = false;
      onFinish();
      return;
    }
    this.isStepping = true;
    const { current } = this;
    const change = () => {
      this.text.setString(current);
      if (sfx) quarvel.audio.playSound(`@victorywindow#url#countdown_effect_${current}`);
    };
    const goOn = call(() => {
      this.isStepping = false;
      this.current += increment;
      this.step();
    });
    const grow = swell(this.text, { factor: scale, seconds: time, atLargest: change });
    this.text.runAction(sequence(grow, delay(time), goOn));
  }
}
