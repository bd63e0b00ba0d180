import { quarvel } from '../../quarvel';
import { calcSource } from './calcSource';

/** Picks what a table holds for the platform that the player came from, such as the help page there. */
export function bySource<T>(table: Record<string, T>): T | undefined {
  const isFacebookApp = !quarvel.config.isNative && /FBAN|FBAV/.test(globalThis.navigator?.userAgent ?? '');
  const source = isFacebookApp ? 'gameroom' : calcSource();
  if (source in table) return table[source];
  if (source === 'gameroom' && 'facebook' in table) return table.facebook;
  return table.default;
}
