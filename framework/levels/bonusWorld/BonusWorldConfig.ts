import { read } from '../../core/read';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';

/** A season in which the bonus world appears. */
export interface BonusWorldVariant {
  /** Bundle of the scene, and name of the episode with its levels. */
  bundle: string;
  sideBarJson: string;
  /** Prefix of the message keys. */
  localizationPrefix: string;
}

const variant = (name: string, localizationPrefix: string): BonusWorldVariant => ({
  bundle: `bonus_world_${name}`,
  sideBarJson: `@mission_icons#json#bonus_world_${name}_icon_json`,
  localizationPrefix,
});

export const BonusWorldConfig = {
  valentines: variant('valentines', 'Valentines'),
  easter: variant('easter', 'Easter'),
  summer: variant('summer', 'Summer'),
};

export type BonusWorldType = keyof typeof BonusWorldConfig;

/** Reads the variant from the options of a scheduled event. */
export const readBonusWorldType = (value: unknown): BonusWorldType => read.keyOf(BonusWorldConfig)(value) ?? 'summer';

/** Returns the bundle with the background and the music, for the scene and for its levels. */
export function getBackgroundBundle(bundle: string): string {
  const instant = `${bundle}_background_instant`;
  return quarvel.config.source === 'instant' && bundles[instant] ? instant : `${bundle}_background`;
}
