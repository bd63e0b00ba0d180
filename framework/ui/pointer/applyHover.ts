import { type Listening, listenMouse, type Node } from '../../../engine';
import { addInteractiveScale } from './applyInteractiveScale';
import type { PointerTarget } from './PointerTarget';
import { isInsideScrollView, targetContainPoint } from './targetContainPoint';

export interface HoverOptions {
  /** Hovering only works while this returns true. */
  filter?: () => boolean;
}

/** Makes a node react to the mouse: it grows slightly and shows its hint. Existing handlers of the node are kept. */
export function applyHover(node: Node, { filter = () => true }: HoverOptions = {}): Listening {
  const target: PointerTarget = node;
  addInteractiveScale(target);
  target.onMouseOver ??= () => {
    target.applyInteractiveScale!();
    if (target.settings?.hint) target.showHint?.();
  };
  target.onMouseOut ??= () => {
    target.applyInteractiveScale!();
    target.hideHint?.();
  };
  target.hoverListener = listenMouse(node, {
    onMove({ location }) {
      const isOver =
        filter() && targetContainPoint(node, node.convertToNodeSpace(location)) && isInsideScrollView(node, location);
      if (isOver === Boolean(target.mouseOver)) return;
      target.mouseOver = isOver;
      if (isOver) target.onMouseOver?.();
      else target.onMouseOut?.();
    },
  });
  return target.hoverListener;
}
