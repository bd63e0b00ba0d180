import { isSecret } from '../core/errors/isSecret';
import { calcSource } from '../core/platform/calcSource';
import { getRequestParameters } from '../core/platform/getRequestParameters';
import { decodeWebViewData, isInsideApp } from '../core/platform/nativeBridges';

/** The advert or friend that brought the player, as the page's address says; empty when nobody did. */
export function calcChannel(name = 'channel', query?: string): string {
  if (isInsideApp()) return '';
  const parameters = getRequestParameters(query);
  const source = name === 'channel' && calcSource();
  if (source === 'web_vk') return parameters.hash || parameters.referrer || '';
  if (source === 'web_mm' && document.referrer)
    return parameters.channel || getRequestParameters(new URL(document.referrer).search).channel || '';
  const own = readOwnPart(parameters);
  return (own.includes(name) ? getRequestParameters(`?${own}`) : parameters)[name] ?? '';
}

/** All that the page's address says of how the player came, and nothing that opens his account. */
export function readArrival(): Record<string, string> {
  const parameters = getRequestParameters();
  const own = readOwnPart(parameters);
  const all = Object.entries(own ? getRequestParameters(`?${own}`) : parameters);
  return Object.fromEntries(all.filter(([name]) => !isSecret(name)));
}

/** Some platforms hand our parameters on within one of theirs, and some encode them twice. */
const readOwnPart = ({ custom_args = '' }: Record<string, string>): string => decodeWebViewData(custom_args);
