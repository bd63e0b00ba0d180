import { calcSource } from '../core/calcSource';
import { getRequestParameters } from '../core/getRequestParameters';
import { isInsideApp } from '../core/nativeBridges';

/** The advert or friend that brought the player, as the page's address says; empty when nobody did. */
export function calcChannel(name?: string, query?: string): string {
  if (isInsideApp()) return '';
  const parameters = getRequestParameters(query);
  if (!name && calcSource() === 'web_vk') return parameters.hash || parameters.referrer || '';
  if (!name && calcSource() === 'web_mm' && document.referrer)
    return parameters.channel || getRequestParameters(new URL(document.referrer).search).channel || '';
  return readOwnParameters(parameters, name)[name ?? 'channel'] ?? '';
}

/** Some platforms hand our parameters on within one of theirs. */
function readOwnParameters(parameters: Record<string, string>, name = 'channel'): Record<string, string> {
  const inner = getRequestParameters(`?inner=${parameters.custom_args ?? ''}`).inner!;
  return inner.includes(name) ? getRequestParameters(`?${inner}`) : parameters;
}
