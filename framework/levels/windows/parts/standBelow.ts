import type { Node } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import type { Window } from '../../../ui/window/Window';

/**
 * Adds a node at the lower edge of the screen, and moves the window's frame up to make space. `above` is the height of
 * children that reach over the node's upper edge.
 */
export function standBelow(window: Window, node: Node, { dx = 0, above = 0 } = {}): void {
  const place = () => {
    const scale = Math.min(1, window.width / node.width);
    node.setScale(scale);
    node.setPosition(window.width / 2 + dx, (node.height / 2) * scale);
    window.leaveRoomBelow((node.height + above) * scale);
  };
  window.addChild(node);
  place();
  quarvel.eventBus.on('changeSceneSize', place, node);
}
