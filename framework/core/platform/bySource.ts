import { quarvel } from '../../quarvel';
import { calcSource } from './calcSource';

/** Returns the table's entry for the player's platform, such as the URL of its help page. */
export function bySource<T>(table: Record<string, T>): T | undefined {
  const isFacebookApp = !quarvel.config.isNative && /FBAN|FBAV/.test(globalThis.navigator?.userAgent ?? '');
  const source = isFacebookApp ? 'gameroom' : calcSource();
  if (source in table) return table[source];
  if (source === 'gameroom' && 'facebook' in table) return table.facebook;
  return table.default;
}
