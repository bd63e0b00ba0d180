import type { Node } from '../../../engine';
import type { ControlOptions } from '../../flow/Controls';
import { quarvel } from '../../quarvel';
import { type HideHandler, type HideKind, type HideOptions, makeHideable } from './HideHandler';

/** Makes a node the control with this name: it hides during flows that don't allow the control. */
export function makeControl(
  node: Node,
  name: string,
  direction?: HideKind,
  options?: HideOptions & ControlOptions,
): HideHandler {
  const handler = makeHideable(node, direction, options);
  // The registry outlives the scene, and a plain closure in it would keep the scene in memory.
  const toggle = node.createListener((visible: boolean, instant?: boolean) => handler.toggle(visible, { instant }));
  quarvel.metha.registerControl(name, toggle, options);
  return handler;
}
