import { Metha } from '../../flow/Metha';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import { Boatswain } from './Boatswain';
import { checkMainForces } from './checkMainForces';
import { getDialogueAfterLevel } from './plotStyles';

const { EXIT_INTENT, NEXT_INTENT, REPLAY_INTENT } = Boatswain;
/** In games without a map, new players go straight from level to level up to this one. */
const SIMPLE_GAME_STREAK = 3;

/** Returns where the main button of the victory window leads: the next level, the same one again, or out. */
export function decideNext(level: Level): number {
  const { config, metha, missionManager } = quarvel;
  if (!level.isRegular()) return EXIT_INTENT;
  const hasMap = metha.hasLevelMap();
  if (hasMap && !level.wasCurrent && config.type !== 'board' && config.results) return REPLAY_INTENT;
  const isAwaited = !metha.withSimpleMain() && metha.getMainObject().awaitsPlayer?.(level);
  const isNeeded = metha.getType() === Metha.KNOCKOUT || checkMainForces() || isAwaited;
  if (isNeeded || (hasMap ? !canSkipMap(level) : !canSkipMainScene())) return EXIT_INTENT;
  // Missions start in the main scene. A player who always goes on would never get one.
  return missionManager.skipNext() || missionManager.canCreateTypes().length > 0 ? EXIT_INTENT : NEXT_INTENT;
}

/** False when the map must open first: for the end of an episode, a dialogue, or the window of a hard level. */
const canSkipMap = (level: Level): boolean =>
  level.wasCurrent &&
  !level.isLastLevelOnEpisode() &&
  !getDialogueAfterLevel(level) &&
  !level.episode.getHardLevels().includes(level.levelNo + 1);

function canSkipMainScene(): boolean {
  const { metha, user } = quarvel;
  return metha.getType() !== Metha.SIMPLE || (user.episode === 0 && user.level < SIMPLE_GAME_STREAK);
}
