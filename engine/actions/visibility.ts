import type { Action } from './Action';
import { instant } from './instant';

export const show = (): Action =>
  instant((node) => {
    node.visible = true;
  });
export const hide = (): Action =>
  instant((node) => {
    node.visible = false;
  });
/** Removes the node from the scene, with clean-up. */
export const removeSelf = (): Action => instant((node) => node.removeFromParent());
