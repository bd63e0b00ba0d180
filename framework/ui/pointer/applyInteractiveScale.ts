import type { PointerTarget } from './PointerTarget';
import { pointerStyle } from './pointerStyle';

/** Shows by its size whether a node is selected, else pressed, else under the mouse. */
export function applyInteractiveScale(node: PointerTarget): void {
  const { baseScale = 1, selected, selectedScale, isTouchBegan, mouseOver } = node;
  const { pressed, hovered } = pointerStyle.scale;
  let factor = 1;
  if (selected && selectedScale) factor = selectedScale;
  else if (isTouchBegan) factor = pressed;
  else if (mouseOver) factor = hovered;
  node.setScale(baseScale * factor);
}

/** Gives the node the rule, unless it has one of its own. */
export function addInteractiveScale(node: PointerTarget): void {
  node.applyInteractiveScale ??= () => applyInteractiveScale(node);
}
