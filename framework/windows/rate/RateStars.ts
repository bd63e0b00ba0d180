import { call, delay, type Node, Sprite, sequence } from '../../../engine';
import { isInsideApp } from '../../core/platform/nativeBridges';
import { FingerView } from '../../flow/forces/FingerView';
import { convertToGrayScale } from '../../ui/effects/convertToGrayScale';
import { Layout } from '../../ui/layout/Layout';
import { applyHover, onClick, type PointerTarget } from '../../ui/pointer';

const AMOUNT = 5;
const UNLIT_OPACITY = 120;
/** Seconds before the hand comes, and a little later the stars beside it. */
const HAND_DELAY = 2;
const SWEEP_DELAY = 2.2;
const SWEEP_STEP = 0.25;

/** Five stars to choose from. Those up to the one under the mouse shine; a hand points at the last. */
export class RateStars extends Layout {
  /** How many shine because of the mouse. */
  private lit = 0;
  private readonly fingerTip = new FingerView();

  /** `onRated` hears how many stars the player gives. */
  constructor(
    image: string,
    private readonly onRated: (stars: number) => void,
  ) {
    super(Array.from({ length: AMOUNT }, () => new Sprite(image)));
    this.stars.forEach((star, index) => {
      this.listenTo(star, index + 1);
    });
    this.light(0);
    this.addFingerTip();
  }

  removeFingerTip(): void {
    this.fingerTip.removeFromParent();
  }

  private get stars(): Node[] {
    return this.children.slice(0, AMOUNT);
  }

  private listenTo(star: PointerTarget, number: number): void {
    star.onMouseOver = () => this.choose(number);
    star.onMouseOut = () => {
      // The mouse may be on another star already.
      if (this.lit === number) this.choose(0);
    };
    applyHover(star);
    onClick(star, () => {
      this.choose(number);
      this.onRated(number);
    });
  }

  private choose(number: number): void {
    this.lit = number;
    this.light(number);
  }

  private light(amount: number): void {
    this.stars.forEach((star, index) => {
      const isLit = index < amount;
      convertToGrayScale(star, { restore: isLit });
      star.opacity = isLit ? 255 : UNLIT_OPACITY;
    });
  }

  private addFingerTip(): void {
    const { x, y } = this.stars.at(-1)!;
    this.fingerTip.setPosition(x, y);
    this.addChild(this.fingerTip);
    // A phone has no mouse that would show what the stars are for.
    const sweeps = isInsideApp();
    if (sweeps) this.sweep();
    this.fingerTip.standardLoop({
      delay: HAND_DELAY,
      delayOnBegin: true,
      onIterationFinish: () => sweeps && this.sweep(),
    });
  }

  /** All stars go out, and soon light up one after the other. */
  private sweep(): void {
    this.light(0);
    const steps = this.stars.flatMap((_star, index) => [call(() => this.light(index + 1)), delay(SWEEP_STEP)]);
    this.runAction(sequence(delay(SWEEP_DELAY), ...steps));
  }
}
