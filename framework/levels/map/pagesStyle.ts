import { styleTable } from '../../core/styles/styles';
import type { ParallaxStyle } from '../../ui/paging/PagesViewParallax';
import type { PagingStyle } from '../../ui/paging/pagingStyle';

export interface PagesViewStyle extends PagingStyle {
  /** `scene` stands for the size of the scene. */
  width: number | 'scene';
  height: number | 'scene';
  /** True for pages that shrink away while a flow runs. */
  hidable: boolean;
  /** The view shrinks when it is wider. */
  maxWidth?: number;
  parallax: ParallaxStyle;
}

/** The strip of episode pages. `visiblePages` also determines which episodes are loaded. */
export const pagesStyle = styleTable('PagesView', {
  direction: 'horizontal',
  visiblePages: 1,
  prevEpisodeShowed: false,
  noAutoScroll: false,
  hidable: false,
  width: 'scene',
  height: 1200,
  parallax: {
    layers: [1, 2, 2],
    width: 'scene',
    height: 'scene',
    images: 'episodes_resources',
    bundle: 'episodes_spines',
    speed: [0, 0.15],
    zIndex: [-1000, -999],
  },
} as PagesViewStyle);
