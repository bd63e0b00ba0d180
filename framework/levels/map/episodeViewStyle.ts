import type { ByMode, Point, Size } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import type { Decor } from '../../ui/skins/SceneDecors';
import type { AvatarPlace } from './levelViewStyle';

export interface EpisodeViewStyle {
  /** Size of the common background, for episodes without an image of their own. */
  Background: ByMode<Size>;
  /** Bundles with a `background` in place of the common one. The episodes take them in turn. */
  lands: readonly string[];
  /** Scale of the pages. Without it, they shrink until they fit the screen with `padding`, but not below `minScale`. */
  scale?: number;
  padding?: number;
  minScale?: number;
  /** True to lower the pages of a vertical map by the scene's own offset. */
  offsetEpisodes?: boolean;
  /** Positions from the middle of the page. */
  title: ByMode<Point>;
  description: ByMode<Point>;
  /** True for pages with a title. By default, those of match-3 games have none. */
  hasTitle?: boolean;
  /** True for pages with a description. By default, only those of word games have one. */
  hasDescription?: boolean;
  /** A plate behind the title. */
  titleBg?: Size & { image: string; dy: number };
  /**
   * A flag at the end of each episode, with one animation for passed episodes and one for the others. `places` has its
   * position from the middle of the page, by episode or as `default`; false for none.
   */
  betweenEpisodesFlag?: {
    spine: string;
    passed: string;
    notpassed: string;
    places: Record<string, ByMode<Point> | false>;
  };
  /** Things around the levels. The pages take these lists in turn. */
  decors: readonly ByMode<readonly Decor[]>[];
  /**
   * Places of the player's avatar: `player`, or `playerLeftLevels` for levels that have avatars on the left. With a
   * level number at the end, the place is for that level.
   */
  avatars: Record<string, AvatarPlace>;
  /** True to show a hand on the player's level after some seconds. */
  fingerTip: boolean;
  finger: { delay: number };
  /** True to cover a page with clouds while its episode loads. */
  loadAnimation: boolean;
  /** Position of the text on the clouds of a loading page. Without it, they have none. */
  text?: Point;
  /** True to cover the episodes that can't be played any more. */
  oldAnimation: boolean;
  comingSoon: {
    /** Raises the title and the description. */
    textOffset?: number;
    character?: Point & { scale?: number } & ({ json: string; animationName: string } | { image: string });
  };
}

/** The pages of the map. */
export const episodeViewStyle = styleTable('EpisodeView', {
  Background: { width: 720, height: 1200 },
  title: { x: 0, y: 490 },
  description: { x: 0, y: 420 },
  lands: [],
  decors: [],
  avatars: { player: { x: 5, y: 5 } },
  fingerTip: false,
  finger: { delay: 5 },
  loadAnimation: false,
  oldAnimation: false,
  comingSoon: {},
} as EpisodeViewStyle);

/** Bundles of the enemies on the islands of role-playing games, by episode. */
export const islandEnemies = styleTable<Record<number, readonly string[]>>('IslandEnemies', {});
