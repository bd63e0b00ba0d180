import { gameHas } from '../../core/config/features';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { byDifficulty } from '../episodes/byDifficulty';
import type { Level } from '../episodes/Level';
import type { GameBase } from '../game/GameBase';
import { gameSceneStyle, type LevelStyling } from './gameSceneStyle';
import { getBackgroundBundle } from './getBackgroundBundle';

/** Returns the episode's own background, the player's choice, or the one for the level's difficulty. */
export function chooseStyling(level: Level, game?: GameBase): LevelStyling {
  const bundleId = level.episode.bundleId();
  if (bundles[bundleId]?.urls.background) return { bundle: bundleId };
  const styling = chooseUsual(level, game);
  const { simple } = quarvel;
  return simple && gameHas('simpleBackground')
    ? { ...styling, bundle: `simple_background_${simple.getCurrent()}` }
    : styling;
}

function chooseUsual(level: Level, game?: GameBase): LevelStyling {
  if (level.episode.isBonusWorldLevel()) {
    const bundle = getBackgroundBundle(String(level.episodeNo));
    return { bundle, music: `@${bundle}#url#music` };
  }
  const list = listRegular();
  const { STYLING } = gameSceneStyle;
  // The last round of a knockout looks like a hard level.
  const regular = game?.round?.isLast ? STYLING.hard : list[level.getHumanReadableNumber() % list.length]!;
  const pattern = gameHas(level.episode.isBonusRound() ? 'bonusPattern' : 'levelPattern');
  return { pattern, ...byDifficulty(level, { ...STYLING, regular }) };
}

/** Adds the backgrounds of the bundles `game_background_2`, `game_background_3`… to those of the style table. */
function listRegular(): LevelStyling[] {
  const regular = [...gameSceneStyle.STYLING.regular];
  if (gameHas('loadingBackground')) return [{ ...regular[0]!, bundle: 'loading_scene_backgrounds' }];
  for (let number = 2; bundles[`game_background_${number}`]; number++)
    regular.push({ ...regular[0]!, bundle: `game_background_${number}`, skin: `gameBackground${number}` });
  return regular;
}
