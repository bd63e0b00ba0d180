import { type ByMode, call, delay, type Placement, scaleTo, sequence } from '../../../../engine';
import { styleTable } from '../../../core/styles/styles';
import { Spine } from '../../../ui/spine/Spine';
import { VictoryChangeView } from './VictoryChange';

export const lanternChangeStyle = styleTable('LanternChangeView', {
  position: { x: { align: 'right', dx: -24 }, y: { align: 'bottom', dy: 120 } } as ByMode<Placement>,
  width: 250,
  height: 250,
  scale: 0.5,
  /** True to let the lantern grow into view with its change. */
  isInitialScaleZero: false,
  json: '@lantern#json#lantern_game_json',
});

/** The lantern, which burns higher with each win in a row. */
export class LanternChangeView extends VictoryChangeView {
  private readonly lantern = new Spine(lanternChangeStyle.json);

  constructor(private readonly streak: { before: number; after: number }) {
    super();
    const { width, height, position, scale, isInitialScaleZero } = lanternChangeStyle;
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    this.setScale(isInitialScaleZero ? 0 : scale);
    this.lantern.setPosition(width / 2, height / 2);
    this.lantern.setIdle(`idle_${streak.before}`);
    this.addChild(this.lantern);
    this.setPositionRound(position);
  }

  /** Does nothing: unlike other changes, the lantern is visible from the start. */
  override showUp(): void {}

  override animateChange(): void {
    const { before, after } = this.streak;
    const { scale } = lanternChangeStyle;
    const charge = call(() => {
      if (before !== after) this.lantern.setAnimationAndIdleAfter(`charge_${after}`, `idle_${after}`);
    });
    this.runAction(sequence(delay(0.5), scaleTo(0.3, 1.1 * scale), scaleTo(0.1, scale), charge));
  }
}
