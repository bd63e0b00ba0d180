import type { Node } from '../nodes/Node';
import { stage } from '../time/stage';

/**
 * Numbers the given nodes in drawing order, so that the front-most can be called first. It only visits branches that
 * contain one of them or a shadow.
 */
export function rankNodes(wanted: ReadonlySet<Node>): Map<Node, number> {
  const ranks = new Map<Node, number>();
  const root = stage.scene;
  if (!root || wanted.size === 0) return ranks;

  const branches = new Set<Node>();
  let order: Node[] = [];
  let waiting: (() => void)[] = [];
  let isAboveShadow = false;

  for (const node of [...wanted, ...stage.shadows]) {
    if (!node.running) continue;
    for (let step: Node | undefined = node; step && !branches.has(step); step = step.parent) branches.add(step);
  }

  const walk = (node: Node): void => {
    if (branches.has(node)) {
      const { children } = node;
      let next = 0;
      for (; next < children.length && children[next]!.zOrder < 0; next++) reach(children[next]!);
      if (wanted.has(node)) order.push(node);
      for (; next < children.length; next++) reach(children[next]!);
    }
    if (waiting.length > 0 && stage.shadows.includes(node) && node.isDisplayed()) runWaiting();
  };

  const reach = (node: Node): void => {
    if (!isAboveShadow && branches.has(node)) {
      if (node.overShadow) {
        waiting.push(() => walk(node));
        return;
      }
      if (node.listenersOverShadow && wanted.has(node)) waiting.push(() => moveToEnd(node));
    }
    walk(node);
  };

  const moveToEnd = (node: Node): void => {
    const place = order.indexOf(node);
    if (place >= 0) order.push(...order.splice(place, 1));
  };

  const runWaiting = (): void => {
    isAboveShadow = true;
    const steps = waiting;
    waiting = [];
    for (const step of steps) step();
    isAboveShadow = false;
  };

  const numberAll = (): void => {
    for (const node of order) ranks.set(node, ranks.size + 1);
    order = [];
  };

  reach(root);
  numberAll();
  // Without a shadow, branches over the shadow are drawn above everything; branches with only listeners over it keep
  // their place.
  runWaiting();
  numberAll();
  return ranks;
}
