import { calcSource } from '../core/platform/calcSource';
import { parseInterval } from '../core/time/parseInterval';
import { toArray } from '../core/toArray';
import { quarvel } from '../quarvel';

interface Conditions {
  /** The player has come this far. */
  episode?: number;
  level?: number;
  /** He has been with us for so long, such as "1 hour". */
  registered?: string;
  /** Needs a social network. */
  social?: boolean;
  /** Needs a shop. */
  payments?: boolean;
  disabled?: boolean;
  /** For developers only. */
  debugMode?: boolean;
  projectName?: string | string[];
  source?: string | string[];
  language?: string;
}

/** When a feature opens. Another rule can stand in it for one game, one variant or one platform, by its name. */
export type AvailabilityRule = Conditions & { [name: string]: unknown };

export interface AvailabilityOptions {
  ignoreProgress?: boolean;
  /** Counts the player as one step further. */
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
