import type { ByMode, Point, Size } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import type { Level } from '../episodes/Level';

/** Place of an avatar beside a level's button. */
export type AvatarPlace = Point & { scale?: number };

export interface LevelViewStyle {
  /** Size of the area that reacts to touches. */
  clickSize: Size;
  scale: ByMode<number>;
  /** Offset of the button's animation. */
  dy: number;
  /** Positions of the levels from the middle of their page, by the name that the episode's bundle gives. */
  positions: Record<string, readonly ByMode<Point>[]>;
  /** Place of the friends who have passed all episodes. */
  coming_soon: Point;
  LevelId: Point;
  /** States in which the button has its number. */
  showTypes: readonly Level['type'][];
  /** Friends stand behind each other with these distances. */
  playersInterval: Point;
  /** Levels whose avatars stand on the left. Every other episode is mirrored, unless `notAlternate` is set. */
  leftLevels?: readonly number[];
  playerLeftLevels?: readonly number[];
  notAlternate?: boolean;
  hideHardLevelNo?: boolean;
  /**
   * Places of friends: `PlayerView`, or `PlayerViewLeft` and `PlayerViewRight` where both sides occur. With a level
   * number at the end, the place is for that level.
   */
  avatars: Record<string, AvatarPlace>;
}

export const levelViewStyle = styleTable('LevelView', {
  clickSize: { width: 90, height: 75 },
  scale: 1,
  dy: -10,
  positions: {},
  coming_soon: { x: -60, y: -200 },
  LevelId: { x: 0, y: 0 },
  showTypes: [0, 1, 2],
  playersInterval: { x: 16, y: 8 },
  avatars: { PlayerView: { x: 0, y: 0 } },
} as LevelViewStyle);
