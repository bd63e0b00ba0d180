import { Metha } from '../../flow/Metha';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import { Boatswain } from './Boatswain';

const { EXIT_INTENT, NEXT_INTENT, REPLAY_INTENT } = Boatswain;
/** In games without a map, new players go straight from level to level up to this one. */
const SIMPLE_GAME_STREAK = 3;

/** Returns where the main button of the victory window leads: the next level, the same one again, or out. */
export function decideNext(level: Level): number {
  const { config, metha, missionManager, user } = quarvel;
  if (!level.isRegular()) return EXIT_INTENT;
  const type = metha.getType();
  const isCurrent = level.isCurrentLevel();
  if (!isCurrent && type === Metha.HOSE && config.type !== 'board' && config.results) return REPLAY_INTENT;
  if (type === Metha.KNOCKOUT) return EXIT_INTENT;
  if (type === Metha.SIMPLE && (user.episode > 0 || user.level >= SIMPLE_GAME_STREAK)) return EXIT_INTENT;
  // The map prepares the player for a new episode and for a hard level.
  if (type === Metha.HOSE && (!isCurrent || level.isLastLevelOnEpisode() || isBeforeHardLevel(level)))
    return EXIT_INTENT;
  return missionManager.skipNext() ? EXIT_INTENT : NEXT_INTENT;
}

const isBeforeHardLevel = ({ episode, levelNo }: Level) => episode.getHardLevels().includes(levelNo + 1);
