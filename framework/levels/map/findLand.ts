import { episodeViewStyle } from './episodeViewStyle';

/** Returns the bundle with the background of an episode's page, if the episodes share some. */
export function findLand(episodeNo: number): string | undefined {
  const { lands } = episodeViewStyle;
  return lands[episodeNo % lands.length];
}
