import { type ByMode, type FrameSource, type Placement, Sprite } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { Layout } from './Layout';

export const repeatablePatternStyle = styleTable('RepeatablePattern', {
  margin: 0,
  position: { x: { align: 'center' }, y: { align: 'top', dy: 5 } } as ByMode<Placement>,
});

/** A strip of equal images side by side, scaled so that it is exactly as wide as needed. */
export class RepeatablePattern extends Layout {
  constructor(width: number, image: FrameSource) {
    const { margin, position } = repeatablePatternStyle;
    const first = new Sprite(image);
    const others = Array.from({ length: Math.ceil(width / first.width) - 1 }, () => new Sprite(image));
    super([first, ...others], { margin });
    this.setScale(width / this.width);
    this.setPositionRound(position);
  }
}
