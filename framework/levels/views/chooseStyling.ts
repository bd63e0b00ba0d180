import { bundles } from '../../resources/bundles';
import type { Level } from '../episodes/Level';
import { gameSceneStyle, type LevelStyling } from './gameSceneStyle';

/** An episode may bring its own background; otherwise the kind of the level decides. */
export function chooseStyling(level: Level): LevelStyling {
  const { regular, hard, bonus } = gameSceneStyle.STYLING;
  const bundleId = level.episode.bundleId();
  if (bundles[bundleId]?.urls.background) return { bundle: bundleId };
  if (level.episode.isBonusRound()) return { ...bonus };
  if (level.isHard()) return { ...hard };
  return { ...regular[level.getHumanReadableNumber() % regular.length]! };
}
