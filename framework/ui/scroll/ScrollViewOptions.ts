import type { ScrollHandlerOptions } from './ScrollHandler';

export interface ScrollViewOptions extends Omit<ScrollHandlerOptions, 'mouseScroll'> {
  /** How children outside the view are found and hidden: one of the `CHILDREN_VISIBILITY_` constants. */
  childrenVisibility?: 0 | 1 | 2;
  /** Children so near the view still count as inside. */
  childrenVisibilityPadding?: number;
  /** False lets the content show outside the view's rectangle. */
  clipping?: boolean;
  scrollBarEnabled?: boolean;
  /** One of the `DIR_` constants; by default each axis scrolls on which there is more to see. */
  direction?: 0 | 1 | 2 | 3;
  /** The wheel and two fingers zoom. */
  zoom?: boolean;
  containerMovedListener?: () => void;
}
