import { styleTable } from '../../core/styles/styles';

/** What a level looks and sounds like. */
export interface LevelStyling {
  /** The bundle of its background. */
  bundle: string;
  skin?: string;
  /** A sound of the bundle `game`. */
  music?: string;
}

const regular: LevelStyling = {
  bundle: 'game_background',
  skin: 'gameBackground',
  music: 'background_music_game',
};

export const gameSceneStyle = styleTable('GameScene', {
  /** Seconds until the music begins. */
  sound: { delay: 1 },
  STYLING: {
    /** Levels take turns. */
    regular: [regular],
    hard: {
      bundle: 'game_background_hard',
      skin: 'gameBackground_hard',
      music: 'background_music_hard',
    } as LevelStyling,
    bonus: { bundle: 'game_background_bonus', music: 'background_music_game' } as LevelStyling,
  },
});
