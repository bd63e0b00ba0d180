import { Node } from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { UnitKind } from '../../model/UnitRecord';
import { getKey } from '../../model/unitKeys';
import { getStillUnitImage } from '../units/getUnitImage';
import { getUnitStyles } from '../units/getUnitStyles';

/** Evens out soldiers whose sprites are drawn at different sizes. */
const UNIT_SCALES: Record<string, number> = { wands_0: 0.95, wands_1: 1.2, wands_3: 1.3, wands_4: 1.1, wands_5: 1.3 };

export const orderRewardsStyle = styleTable('OrderRewards', {
  unit: { height: 84, maxScale: 2, scale: 1.4 },
  /** Offsets from the ground's centre, ordered from front to back. */
  slots: [
    { x: -11, y: -48 },
    { x: -102, y: 5 },
    { x: 84, y: 8 },
    { x: -11, y: 61 },
  ],
  highlight: { scale: 1.7 },
});

/** The units that an order pays, standing on a small piece of land. */
export class OrderRewards extends Node {
  constructor(prize: readonly UnitKind[]) {
    super();
    const ground = new Spine('@orderswindow#json#island_ground_json');
    ground.setIdle('animation2');
    this.setContentSize(ground.width, ground.height);
    this.setAnchorPoint(0.5, 0.5);
    this.put(ground);
    for (const [index, unit] of prize.entries()) this.addUnit(unit, prize.length - 1 - index);
  }

  /** Plays a flash of light. Called when the ingredients have landed. */
  playHighlight(): void {
    const light = new Spine('@orderswindow#json#ow_rewards_highlight_json');
    light.setScale(orderRewardsStyle.highlight.scale);
    light.setAnimation(0, 'animation');
    light.setCompleteListenerRemove();
    this.put(light, {}, 10);
  }

  private addUnit(unit: UnitKind, slot: number): void {
    const { slots, unit: style } = orderRewardsStyle;
    const place = slots[slot];
    if (!place) return;
    const image = getStillUnitImage(unit);
    const { anchorX, anchorY } = getUnitStyles(unit);
    fitToBox(image, { width: style.height * 2, height: style.height, maxScale: style.maxScale });
    image.setScale(image.scaleX * style.scale * (UNIT_SCALES[getKey(unit)] ?? 1));
    image.setAnchorPoint(anchorX, anchorY);
    this.put(image, place, slots.length - slot);
  }
}
