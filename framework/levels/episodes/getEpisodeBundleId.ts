import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { episodeTypes } from './episodeTypes';

/** Returns the name of an episode's bundle. Word games have their own levels in each language. */
export function getEpisodeBundleId(episodeNo: number | string, language: string = quarvel.settings?.language): string {
  const name = `episode_${episodeNo}`;
  const translated = `${name}_${language}`;
  if (episodeNo === episodeTypes.DAILY_LEVELS) return bundles[translated] ? translated : name;
  return quarvel.config.type === 'board' && language !== 'en' ? translated : name;
}
