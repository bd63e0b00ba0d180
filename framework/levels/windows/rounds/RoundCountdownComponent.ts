import { call, delay, hide, Node, sequence, show } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { AnimatedCounterComponent } from './AnimatedCounterComponent';

addFonts({
  ROUND_COUNTDOWN_TEXT: { size: 34, color: COLORS.COLOR_BROWN },
  ROUND_COUNTDOWN_TIMER_TEXT: { name: 'nostroke', size: 50, color: COLORS.COLOR_BROWN },
});

/** Announces the next round after a won one, and counts down to it from 3. */
export class RoundCountdownComponent extends Node {
  private readonly counter: AnimatedCounterComponent;

  constructor(onFinish: () => void) {
    super();
    const caption = generateOnlyText('messages:RoundCountdownComponent.text', FONTS.ROUND_COUNTDOWN_TEXT!);
    const font = FONTS.ROUND_COUNTDOWN_TIMER_TEXT!;
    this.counter = new AnimatedCounterComponent({ from: 3, to: 1, font, scale: 1.5, sfx: true, onFinish });
    this.setContentSize2(caption.width, caption.height);
    this.setAnchorPoint2();
    for (const node of [caption, this.counter]) {
      node.visible = false;
      this.put(node);
    }
    caption.runAction(sequence(delay(3), show(), delay(1.5), hide()));
    const start = call(() => this.counter.runAnimation());
    this.counter.runAction(sequence(delay(4.5), show(), start));
  }

  /** Called when another window covers the countdown. */
  pauseCountdown(): void {
    this.counter.pauseCountdown();
  }

  resumeCountdown(): void {
    this.counter.resumeCountdown();
  }
}
