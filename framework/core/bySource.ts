import { quarvel } from '../quarvel';

/** Picks what a table holds for the platform that the player came from, such as the help page there. */
export function bySource<T>(table: Record<string, T>): T | undefined {
  const userAgent = globalThis.navigator?.userAgent ?? '';
  const isFacebookApp = !quarvel.config.isNative && /FBAN|FBAV/.test(userAgent);
  const source = isFacebookApp ? 'gameroom' : quarvel.user.calcSource();
  if (source in table) return table[source];
  if (source === 'gameroom' && 'facebook' in table) return table.facebook;
  return table.default;
}
