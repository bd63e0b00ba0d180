import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';

/** Reports the start of a level to analytics, once per attempt: a reload continues the same attempt. */
export function reportFirstStart(level: Level): void {
  const { episodeNo, levelNo, episode, content, hash } = level;
  const isCounted = level.isRegular() || episode.isBonusWorldLevel();
  if (isCounted && quarvel.user.isUniqueStart(episodeNo, levelNo, content?.version))
    quarvel.eventLogger.logEvent('lev_start', { hash });
}
