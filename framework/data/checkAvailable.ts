import { type Feature, gameHas } from '../core/config/features';
import { parseInterval } from '../core/time/parseInterval';
import { toArray } from '../core/toArray';
import { quarvel } from '../quarvel';

/** Conditions under which a feature is available. */
export interface AvailabilityRule {
  /** The player has reached this episode and level. */
  episode?: number;
  level?: number;
  /** Minimum time since the registration, such as "1 hour". */
  registered?: string;
  /** Requires a social network. */
  social?: boolean;
  /** Requires payments. */
  payments?: boolean;
  disabled?: boolean;
  debugMode?: boolean;
  /** Requires this feature of the game, or its absence. */
  has?: Feature;
  lacks?: Feature;
  source?: string | string[];
  language?: string;
}

export interface AvailabilityOptions {
  ignoreProgress?: boolean;
  /** Counts the player as one level further, or one episode in level games. */
  future?: boolean;
}

export function checkAvailable(rule: AvailabilityRule = {}, options: AvailabilityOptions = {}): boolean {
  const { config, user } = quarvel;
  if (!isPossible(rule)) return false;
  if (options.ignoreProgress) return true;
  const { episode = 0, level = 0 } = rule;
  const step = options.future ? 1 : 0;
  const isMerge = config.type === 'merge';
  const reachedEpisode = user.episode + (isMerge ? 0 : step);
  const reachedLevel = user.level + (isMerge ? step : 0);
  return reachedEpisode > episode || (reachedEpisode === episode && reachedLevel >= level);
}

function isPossible(rule: AvailabilityRule): boolean {
  const { config, user, flags, settings } = quarvel;
  const { registered, has, lacks, source, language } = rule;
  if (rule.disabled) return false;
  if (registered && !config.debugMode && user.registered + parseInterval(registered) > Date.now()) return false;
  if (rule.social && flags.nosocial) return false;
  if (rule.payments && flags.nopayments) return false;
  if (rule.debugMode && !config.debugMode) return false;
  if ((has && !gameHas(has)) || (lacks && gameHas(lacks))) return false;
  if (source && !toArray(source).includes(config.source)) return false;
  return !language || language === settings.language;
}
