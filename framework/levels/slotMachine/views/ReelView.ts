import { Clip, call, delay, repeat, Sprite, scaleTo, sequence, timed, tintTo } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Spine } from '../../../ui/spine/Spine';
import { SYMBOLS } from '../symbols';
import { reelStyle, slotMachineStyle } from './slotMachineStyles';

const WHITE = 0xffffff;

/** A reel behind its window. */
export class ReelView extends Clip {
  private readonly symbols = SYMBOLS.map(({ icon }) => new Sprite(`@slot_machine#frame#${icon}`));

  constructor(private current: number) {
    const { width, height, symbol: size } = slotMachineStyle.reel;
    super(width, height);
    this.setAnchorPoint(0.5, 0.5);
    for (const symbol of this.symbols) {
      fitToBox(symbol, { width: size, height: size });
      this.addChild(symbol);
    }
    this.showAt(current);
  }

  /** Turns the reel down by this many symbols. */
  spin(steps: number, { wait, done }: { wait: number; done: () => void }): void {
    const { stepTime: step, settleTime: settle, overshootFraction: overshoot } = reelStyle;
    const from = this.current;
    const to = from - steps;
    this.current = ((to % SYMBOLS.length) + SYMBOLS.length) % SYMBOLS.length;
    this.reset();
    const far = steps + overshoot;
    this.runAction(
      sequence(
        delay(wait),
        timed(far * step, (fraction) => this.showAt(from - fraction * far)),
        call(() => quarvel.audio.playSound('@slot_machine#url#reel_stop_sfx')),
        timed(settle, (fraction) => this.showAt(to - overshoot * (1 - fraction))),
        call(done),
      ),
    );
  }

  /** Marks the symbol in the middle as won, or dims it for a while. */
  highlight(isWinning: boolean): void {
    const symbol = this.symbols[this.current]!;
    const { scaleX } = symbol;
    const { dimmed, dimTime, dimmedTime } = reelStyle;
    if (isWinning) {
      symbol.runAction(repeat(sequence(scaleTo(0.2, 1.25 * scaleX), scaleTo(0.2, scaleX)), 4));
      this.showShine();
    } else symbol.runAction(sequence(tintTo(dimTime, dimmed), delay(dimmedTime), tintTo(dimTime, WHITE)));
  }

  private showShine(): void {
    const shine = new Spine('@slot_machine#json#shine_json');
    shine.setSkin(SYMBOLS[this.current]!.type);
    shine.setAnimation(0, 'animation');
    shine.setCompleteListenerRemove();
    this.put(shine, {}, 1);
  }

  private reset(): void {
    const { symbol: size } = slotMachineStyle.reel;
    for (const symbol of this.symbols) {
      symbol.stopAllActions();
      symbol.color = WHITE;
      fitToBox(symbol, { width: size, height: size });
    }
  }

  /** Places the symbols so that this one is in the middle. Those with lower numbers are above it. */
  private showAt(position: number): void {
    const amount = SYMBOLS.length;
    this.symbols.forEach((symbol, index) => {
      const distance = (((position - index) % amount) + amount) % amount;
      const row = distance > amount / 2 ? distance - amount : distance;
      symbol.setPosition(this.width / 2, this.height / 2 + row * slotMachineStyle.reel.pitch);
    });
  }
}
