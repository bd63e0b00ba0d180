import { styleTable } from '../../core/styles/styles';
import type { ParallaxStyle } from '../../ui/paging/PagesViewParallax';
import type { PagingStyle } from '../../ui/paging/pagingStyle';

export interface PagesViewStyle extends PagingStyle {
  /** `scene` stands for the size of the scene. */
  width: number | 'scene';
  height: number | 'scene';
  /** True for pages that shrink away while a flow runs. */
  hidable: boolean;
  /**
   * Shows a page's lower end in place of its first levels, so that buttons at the screen's edge don't cover its title.
   * `levelsBelow` is the end of these levels, `shown` the place that the map scrolls to, both from the page's middle.
   */
  entrance?: { levelsBelow: number; shown: number };
  /** A wider view grows by the ratio of its width to this one. */
  maxWidth?: number;
  parallax: ParallaxStyle;
  /** Makes a vertical strip lead into the distance: the higher a page is on the screen, the smaller it is. */
  '3d'?: PerspectiveStyle;
}

/** The scale of a page is the first number, plus the second one times the page's nearness, from 0 to 1. */
export interface PerspectiveStyle {
  scales: readonly [number, number];
  /** For portrait screens. */
  mobileScales: readonly [number, number];
  /** Also flattens the pages. The fraction of the height that is left at the horizon. */
  horizont?: number;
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
