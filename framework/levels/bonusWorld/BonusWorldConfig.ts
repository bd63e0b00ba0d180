import { read } from '../../core/read';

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
