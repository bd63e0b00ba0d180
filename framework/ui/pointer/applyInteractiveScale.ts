import type { PointerTarget } from './PointerTarget';
import { pointerStyle } from './pointerStyle';

/** Scales a node by its state: selected, else pressed, else hovered. */
export function applyInteractiveScale(node: PointerTarget): void {
  const { baseScale = 1, selected, selectedScale, isTouchBegan, mouseOver } = node;
  const { pressed, hovered } = pointerStyle.scale;
  let factor = 1;
  if (selected && selectedScale) factor = selectedScale;
  else if (isTouchBegan) factor = pressed;
  else if (mouseOver) factor = hovered;
  node.setScale(baseScale * factor);
}

/** Adds the default implementation, unless the node has its own. */
export function addInteractiveScale(node: PointerTarget): void {
  node.applyInteractiveScale ??= () => applyInteractiveScale(node);
}
