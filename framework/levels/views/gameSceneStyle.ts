import type { Placement } from '../../../engine';
import { styleTable } from '../../core/styles/styles';

/** Background and music of a level. */
export interface LevelStyling {
  /** Bundle of the background. */
  bundle: string;
  skin?: string;
  /** Sound of the bundle `game`, or a link to one of another bundle. */
  music?: string;
  /** True to repeat the image instead of stretching it. */
  pattern?: boolean;
}

const regular: LevelStyling = {
  bundle: 'game_background',
  skin: 'gameBackground',
  music: 'background_music_game',
};

export const gameSceneStyle = styleTable('GameScene', {
  /** The background exceeds the screen by `scale`: the scene zooms in at the start, and out after the outcome. */
  startAnimation: { scale: 1.05 },
  /** Animated rays behind the banner after a victory. */
  congratulation: {} as { rays?: { scale: number; position: Placement } },
  /** Delay before the music starts, in seconds. */
  sound: { delay: 1 },
  STYLING: {
    /** Consecutive levels take the next one. */
    regular: [regular],
    hard: {
      bundle: 'game_background_hard',
      skin: 'gameBackground_hard',
      music: 'background_music_hard',
    } as LevelStyling,
    /** Games without it show tricky levels like regular or hard ones. */
    tricky: undefined as LevelStyling | undefined,
    bonus: { bundle: 'game_background_bonus', music: 'background_music_game' } as LevelStyling,
  },
});
