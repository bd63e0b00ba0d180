import { styleTable } from '../../core/styles/styles';

/** What stands behind a scene. */
export interface BackgroundStyle {
  /** A picture that repeats over the whole window. */
  pattern?: string;
  /** A picture that covers the window. */
  background?: string;
  /** A moving figure in the middle of the picture. */
  animation?: string;
  skin?: string;
  /** A fixed scale in place of one that covers the window. */
  scale?: number;
}

export interface MusicStyle {
  res: string;
  /** Seconds until it begins. */
  delay?: number;
}

export const sceneStyle = styleTable('FixedWidthScene', {
  background: false as BackgroundStyle | false,
  sound: { res: '@main#url#background_music_map', delay: 0.5 } as MusicStyle,
});
