import { Graphic, Node } from '../../../engine';
import { noop } from '../../core/noop';

const EDGE = 5;
/** Fraction of the remaining way that the bar moves every four milliseconds. */
const GLIDE = 1 / 20;
const GLIDE_STEP = 0.004;

/** A progress bar that is drawn without images, because it is shown before any is loaded. It moves smoothly. */
export class LoadingBar extends Node {
  /** Called with the drawn progress whenever it changes. */
  onMove: (fraction: number) => void = noop;

  private readonly fill = new Graphic();
  private drawn = 0;
  private fraction = 0;

  constructor(width: number, height: number) {
    super();
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    const back = new Graphic();
    back.draw((pen) => {
      pen.roundRect(0, 4 - height, width, height, height / 2).fill(0x1b2547);
      pen.roundRect(0, -height, width, height, height / 2).fill(0x33416f);
    });
    this.addChild(back);
    this.addChild(this.fill);
    this.scheduleUpdate();
  }

  /** Sets the progress from 0 to 1. */
  setFraction(fraction: number): void {
    this.fraction = fraction;
  }

  override update(seconds: number): void {
    const rest = this.fraction - this.drawn;
    if (!rest) return;
    const isClose = rest < 0.002;
    this.drawn = isClose ? this.fraction : this.drawn + rest * (1 - (1 - GLIDE) ** (seconds / GLIDE_STEP));
    this.drawFill();
    this.onMove(this.drawn);
  }

  private drawFill(): void {
    const height = this.height - 2 * EDGE;
    const width = Math.max(height, this.drawn * (this.width - 2 * EDGE));
    const top = EDGE - this.height;
    this.fill.draw((pen) => {
      pen.roundRect(EDGE, top, width, height, height / 2).fill(0x55b52c);
      pen.roundRect(EDGE, top, width, height * 0.82, height * 0.41).fill(0x86d24b);
      pen.roundRect(EDGE + height / 3, top + height * 0.14, width - (height * 2) / 3, height * 0.24, height * 0.12);
      pen.fill({ color: 0xffffff, alpha: 0.45 });
    });
  }
}
