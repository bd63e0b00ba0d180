import type { Node, Point } from '../../../engine';
import type { SceneContent } from './SceneContent';

/** What lies around a scene and moves out with the edges of a tall screen. */
export interface EdgeView extends Node {
  /** How far it was moved already. */
  deltaY?: number;
}

/** Makes the controls at the edges of scenes. The folder of these controls fills it in. */
export const sceneHud = {
  /** The buttons in the corner: menu, full screen, way out. */
  createControlButtons: undefined as ((offsetY: number) => EdgeView | undefined) | undefined,
  /** The counters along the top; they add themselves to the content. Made again, they show at once what may show. */
  createMenuBar: undefined as
    | ((options: { width: number; content: SceneContent; offsetY: number; isAgain: boolean }) => EdgeView)
    | undefined,
  /** The counters may stand so much nearer to the edge than the content does. */
  minOffset: 50,
};

/** Moves a view towards the edge of the screen, with the places where it hides and rests. */
export function shiftEdgeView(view: EdgeView | undefined, offset: number): void {
  if (!view) return;
  const way = offset - (view.deltaY ?? 0);
  view.deltaY = offset;
  view.y += way;
  const { hideHandler } = view as { hideHandler?: { originalPosition?: Point; hidePosition?: Point } };
  for (const place of [hideHandler?.originalPosition, hideHandler?.hidePosition]) if (place) place.y += way;
}
