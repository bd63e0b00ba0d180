import type { Point } from '../../../engine';
import type { PointerTarget } from './PointerTarget';
import { pointerStyle } from './pointerStyle';

/** Scales a node by its state: selected, else pressed, else hovered. */
export function applyInteractiveScale(node: PointerTarget): void {
  const factor = chooseFactor(node);
  const { baseScale } = node;
  if (baseScale !== undefined) {
    node.setScale(baseScale * factor);
    return;
  }
  node.restScale ??= findRestScale(node);
  const { x, y } = node.restScale;
  node.setScale(x * factor, y * factor);
  if (factor === 1) node.restScale = undefined;
}

function chooseFactor({ selected, selectedScale, isTouchBegan, mouseOver }: PointerTarget): number {
  const { pressed, hovered } = pointerStyle.scale;
  if (selected && selectedScale) return selectedScale;
  if (isTouchBegan) return pressed;
  return mouseOver ? hovered : 1;
}

/** A running animation may have changed the scale, but not the mirroring. */
function findRestScale({ scaleX, scaleY, numberOfRunningActions }: PointerTarget): Point {
  return numberOfRunningActions ? { x: Math.sign(scaleX) || 1, y: Math.sign(scaleY) || 1 } : { x: scaleX, y: scaleY };
}

/** Adds the default implementation, unless the node has its own. */
export function addInteractiveScale(node: PointerTarget): void {
  node.applyInteractiveScale ??= () => applyInteractiveScale(node);
}
