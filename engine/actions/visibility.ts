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
/** Takes the node out of the scene for good. */
export const removeSelf = (): Action => instant((node) => node.removeFromParent());
