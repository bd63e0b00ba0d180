import { calcSource } from '../core/platform/calcSource';
import { parseInterval } from '../core/time/parseInterval';
import { toArray } from '../core/toArray';
import { quarvel } from '../quarvel';

interface Conditions {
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
  /** Only in debug mode. */
  debugMode?: boolean;
  projectName?: string | string[];
  source?: string | string[];
  language?: string;
}

/**
 * Conditions under which a feature is available. An entry named after a game, a variant or a platform replaces the
 * whole rule there.
 */
export type AvailabilityRule = Conditions & { [name: string]: unknown };

export interface AvailabilityOptions {
  ignoreProgress?: boolean;
  /** Counts the player as one level further, or one episode in level games. */
  future?: boolean;
}

export function checkAvailable(rule: AvailabilityRule = {}, options: AvailabilityOptions = {}): boolean {
  const { config, user } = quarvel;
  const special = [config.name, config.subtype, calcSource()].find((name) => name && rule[name]);
  if (special) return checkAvailable(rule[special] as AvailabilityRule, options);
  if (!isPossible(rule)) return false;
  if (options.ignoreProgress) return true;
  const { episode = 0, level = 0 } = rule;
  const step = options.future ? 1 : 0;
  const isMerge = config.type === 'merge';
  const reachedEpisode = user.episode + (isMerge ? 0 : step);
  const reachedLevel = user.level + (isMerge ? step : 0);
  return reachedEpisode > episode || (reachedEpisode === episode && reachedLevel >= level);
}

function isPossible(rule: Conditions): boolean {
  const { config, user, flags, settings } = quarvel;
  const { registered, projectName, source, language } = rule;
  if (rule.disabled) return false;
  if (registered && !config.debugMode && user.registered + parseInterval(registered) > Date.now()) return false;
  if (rule.social && flags.nosocial) return false;
  if (rule.payments && flags.nopayments) return false;
  if (rule.debugMode && !config.debugMode) return false;
  if (projectName && !toArray(projectName).includes(config.name)) return false;
  if (source && !toArray(source).includes(calcSource())) return false;
  return !language || language === settings.language;
}
