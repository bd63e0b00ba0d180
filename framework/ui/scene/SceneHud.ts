import type { Node, Point } from '../../../engine';
import type { SceneContent } from './SceneContent';

/** A view at the edge of a scene that moves with the edges of tall screens. */
export interface EdgeView extends Node {
  /** The current offset. */
  deltaY?: number;
}

export interface EdgeOptions {
  /** Additional height on tall screens. */
  offsetY: number;
  /** True after a resize: the controls appear without an animation. */
  isAgain: boolean;
}

/** Creates the controls at the edges of scenes. Filled by `framework/hud`, which this folder can't import. */
export const sceneHud = {
  /** Creates the corner buttons: menu, full screen, exit. */
  createControlButtons: undefined as ((options: EdgeOptions) => EdgeView | undefined) | undefined,
  /** Creates the counters at the top and adds them to the content. */
  createMenuBar: undefined as
    | ((options: EdgeOptions & { width: number; content: SceneContent }) => EdgeView)
    | undefined,
  /** Distance by which the counters may be nearer to the edge than the content. */
  minOffset: 50,
};

/** Moves a view with its hidden and visible positions towards the edge of the screen. */
export function shiftEdgeView(view: EdgeView | undefined, offset: number): void {
  if (!view) return;
  const way = offset - (view.deltaY ?? 0);
  view.deltaY = offset;
  view.y += way;
  const { hideHandler } = view as { hideHandler?: { originalPosition?: Point; hidePosition?: Point } };
  for (const place of [hideHandler?.originalPosition, hideHandler?.hidePosition]) if (place) place.y += way;
}
