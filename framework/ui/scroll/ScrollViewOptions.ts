import type { ScrollHandlerOptions } from './ScrollHandler';

export interface ScrollViewOptions extends Omit<ScrollHandlerOptions, 'mouseScroll'> {
  /** How children outside the view are hidden: one of the `CHILDREN_VISIBILITY_` constants. */
  childrenVisibility?: 0 | 1 | 2;
  /** Distance from the view at which children still count as visible. */
  childrenVisibilityPadding?: number;
  /** False to show the content outside the view's rectangle too. */
  clipping?: boolean;
  scrollBarEnabled?: boolean;
  /** One of the `DIR_` constants. By default, each axis scrolls when the content exceeds the view. */
  direction?: 0 | 1 | 2 | 3;
  /** True to zoom with the wheel and two fingers. */
  zoom?: boolean;
  containerMovedListener?: () => void;
}
