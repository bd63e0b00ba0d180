import { delay, isUprightScreen, sequence } from '../../../../engine';
import { overrideStyles } from '../../../core/styles/overrideStyles';
import { type StylePatch, styleTable } from '../../../core/styles/styles';
import { Spine } from '../../../ui/spine/Spine';
import { riseToPlace } from './riseToPlace';

interface HeroStyle {
  json: string;
  /** Played once, before `idle`. */
  start?: string;
  idle?: string;
  x: number;
  y: number;
  scale: number;
  /** Differences on a vertical screen. */
  vertical: { x?: number; y?: number; scale?: number };
}

export const heroViewStyle = styleTable<HeroStyle>('HeroView', {
  json: '@hero#json#hero_json',
  idle: 'idle',
  x: 600,
  y: 410,
  scale: 0.7,
  vertical: { x: 420, y: 310, scale: 0.55 },
});

/** Overrides of the hero's style for one window. */
export type HeroChanges = StylePatch<HeroStyle>;

/** The hero that rises beside a window. */
export class HeroView extends Spine {
  constructor(changes: HeroChanges = {}) {
    const { vertical, ...style } = overrideStyles(heroViewStyle, changes, { copy: true });
    const isVertical = isUprightScreen();
    const { json, start, idle, x, y, scale } = { ...style, ...(isVertical && vertical) };
    super(json);
    this.setScale(scale);
    this.setPosition(x, y);
    if (start && idle) this.setAnimationAndIdleAfter(start, idle);
    else if (start) this.setAnimation(0, start);
    else if (idle) this.setIdle(idle);
    this.runAction(sequence(delay(0.1), riseToPlace(this)));
  }
}
