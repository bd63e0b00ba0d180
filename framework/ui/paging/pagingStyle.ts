import { styleTable } from '../../core/styles/styles';

/** Layout and scrolling of a strip of pages. */
export interface PagingStyle {
  /** The first page is on the left or at the bottom. */
  direction: 'horizontal' | 'vertical';
  /** Number of pages that fit into the view. */
  visiblePages: number;
  /** True when the page before the current one can be seen too. */
  prevEpisodeShowed: boolean;
  /** True for a strip that moves freely. Otherwise it always stops at a page. */
  noAutoScroll: boolean;
  /** Largest position of the strip. By default half a page when several fit into the view, else 0. */
  firstOffset?: number;
  /** True to forbid the sideways look at the edges of a vertical strip. */
  horizontalScrollDisabled?: boolean;
}

export const pagingScrollStyle = styleTable('PagingScrollView', {
  /** Distance that the strip moves on after a throw, for each unit of its speed. */
  scrollInertia: 200,
  wheelScrollSpeed: 700,
  /** Extra length at the end of a vertical strip, for vertical, square and horizontal screens. */
  comingSoonExtraLength: [0, 0, 0] as readonly [number, number, number],
  slowScroll: { seconds: 0.8 },
  /** Played while the player moves the strip. */
  sound: '@episodes_resources#url#pagingscroll',
});
