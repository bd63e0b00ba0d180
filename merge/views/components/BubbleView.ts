import { moveBy, repeatForever, rotateBy, sequence } from '../../../engine';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { Bubble } from '../../model/components/Bubble';
import type { UnitView } from '../units/UnitView';
import { bubbleStyle } from './componentStyles';

/** Draws a unit floating in a bubble. With a component, the bubble bursts when the unit is collected. */
export function BubbleView(bubble: Bubble | undefined, unitView: UnitView): void {
  const { animation, unit } = bubbleStyle;
  const { sprite } = unitView;
  let halves = [createHalf('down', -1), createHalf('up', 1)];
  unitView.setAnchorPoint(0.5, 0.5);
  sprite.setScale(0.8);
  sprite.setPosition(sprite.x, sprite.y + unit.dy);
  sprite.runAction(repeatForever(sequence(rotateBy(2, -5), rotateBy(4, 10), rotateBy(2, -5))));
  const float = unit.moveY / 2;
  sprite.runAction(repeatForever(sequence(moveBy(0.9, 0, float), moveBy(1.8, 0, -2 * float), moveBy(0.9, 0, float))));

  if (!bubble) return;
  bubble.beforeCollect = () => {
    sprite.stopAllActions();
    for (const half of halves) {
      if (unitView.parent) half.replaceParentSamePlace(unitView.parent);
      half.setCompleteListenerRemove();
      half.setAnimation(0, 'disappearance', false);
    }
    halves = [];
  };

  function createHalf(side: 'down' | 'up', zOrder: number): Spine {
    const half = new Spine(`@merge#json#recipe_bubble_${side}_json`);
    half.setPosition(unitView.width / 2, unitView.height / 2 + animation.dy);
    half.setIdle('idle');
    unitView.addChild(half, zOrder);
    return half;
  }
}
