import { quarvel } from '../../quarvel';

/** Returns the table's entry for the player's platform, such as the URL of its help page. */
export function bySource<T>(table: Record<string, T>): T | undefined {
  const { isNative, source } = quarvel.config;
  const isFacebookApp = !isNative && /FBAN|FBAV/.test(globalThis.navigator?.userAgent ?? '');
  return (isFacebookApp ? (table.gameroom ?? table.facebook) : table[source]) ?? table.default;
}
