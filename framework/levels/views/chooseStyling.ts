import { bundles } from '../../resources/bundles';
import type { Level } from '../episodes/Level';
import { gameSceneStyle, type LevelStyling } from './gameSceneStyle';
import { getBackgroundBundle } from './getBackgroundBundle';

/** The episode's own background, or the one for the level's difficulty. */
export function chooseStyling(level: Level): LevelStyling {
  const { regular, hard, bonus } = gameSceneStyle.STYLING;
  const bundleId = level.episode.bundleId();
  if (bundles[bundleId]?.urls.background) return { bundle: bundleId };
  if (level.episode.isBonusWorldLevel()) {
    const bundle = getBackgroundBundle(String(level.episodeNo));
    return { bundle, music: `@${bundle}#url#music` };
  }
  if (level.episode.isBonusRound()) return { ...bonus };
  if (level.isHard()) return { ...hard };
  return { ...regular[level.getHumanReadableNumber() % regular.length]! };
}
