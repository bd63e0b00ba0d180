import { styleTable } from '../../core/styles/styles';

export interface BackgroundStyle {
  /** An image that is repeated over the window. */
  pattern?: string;
  /** An image that covers the window. */
  background?: string;
  /** An animation in the middle of the image, in bundles that have it. */
  animation?: string;
  skin?: string;
  /** A fixed scale instead of one that covers the window. */
  scale?: number;
}

export interface MusicStyle {
  res: string;
  /** Delay in seconds. */
  delay?: number;
}

export const sceneStyle = styleTable('FixedWidthScene', {
  background: false as BackgroundStyle | false,
  sound: { res: '@main#url#background_music_map', delay: 0.5 } as MusicStyle,
});
