import { call, delay, type Node, Sprite, sequence } from '../../../engine';
import { isInsideApp } from '../../core/platform/nativeBridges';
import { FingerView } from '../../flow/forces/FingerView';
import { convertToGrayScale } from '../../ui/effects/convertToGrayScale';
import { Layout } from '../../ui/layout/Layout';
import { applyHover, onClick, type PointerTarget } from '../../ui/pointer';

const AMOUNT = 5;
const UNLIT_OPACITY = 120;
/** Delays in seconds: of the hand, of the stars' animation, and between two stars. */
const HAND_DELAY = 2;
const SWEEP_DELAY = 2.2;
const SWEEP_STEP = 0.25;

/** Five stars for a rating. The stars up to the hovered one are lit; a hand points at the last one. */
export class RateStars extends Layout {
  /** Number of stars lit by the mouse. */
  private lit = 0;
  private readonly fingerTip = new FingerView();

  /** `onRated` gets the number of stars. */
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
      // The mouse may already be over another star.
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
    // Phones have no hover: an animation explains the stars.
    const sweeps = isInsideApp();
    if (sweeps) this.sweep();
    this.fingerTip.standardLoop({
      delay: HAND_DELAY,
      delayOnBegin: true,
      onIterationFinish: () => sweeps && this.sweep(),
    });
  }

  /** Lights the stars one after the other. */
  private sweep(): void {
    this.light(0);
    const steps = this.stars.flatMap((_star, index) => [call(() => this.light(index + 1)), delay(SWEEP_STEP)]);
    this.runAction(sequence(delay(SWEEP_DELAY), ...steps));
  }
}
