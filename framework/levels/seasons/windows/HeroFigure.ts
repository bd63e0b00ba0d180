import { Node, type Size } from '../../../../engine';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Spine } from '../../../ui/spine/Spine';

/** Size of the figure as a fraction of its box: clothes can be larger than the figure. */
const FIGURE_FRACTION = 0.78;

/** The game's hero in the current clothes, in a box. */
export class HeroFigure extends Node {
  readonly figure = new Spine('@hero#json#hero_json');

  constructor(size: Size) {
    super();
    this.setContentSize2(size);
    this.setAnchorPoint(0.5, 0.5);
    fitToBox(this.figure, { width: FIGURE_FRACTION * size.width, height: FIGURE_FRACTION * size.height, maxScale: 2 });
    this.figure.setIdle('idle');
    this.put(this.figure);
  }

  /** Returns the seconds that the jump takes. */
  jump(): number {
    this.figure.setAnimationAndIdleAfter('idle_jump', 'idle');
    return this.figure.findAnimation('idle_jump')?.duration ?? 0;
  }
}
