import { isSecret } from '../core/errors/isSecret';
import { getRequestParameters } from '../core/platform/getRequestParameters';
import { decodeWebViewData, isInsideApp } from '../core/platform/nativeBridges';
import { findSource } from '../core/platform/sources';

/** Returns the ad or friend that brought the player, from the page's URL; empty when there is none. */
export function calcChannel(name = 'channel', query?: string): string {
  if (isInsideApp()) return '';
  const parameters = getRequestParameters(query);
  const place = name === 'channel' && findSource().channelFrom;
  if (place === 'hash') return parameters.hash || parameters.referrer || '';
  if (place === 'referrer' && document.referrer)
    return parameters.channel || getRequestParameters(new URL(document.referrer).search).channel || '';
  const own = readOwnPart(parameters);
  return (own.includes(name) ? getRequestParameters(`?${own}`) : parameters)[name] ?? '';
}

/** Returns the URL's parameters without credentials. */
export function readArrival(): Record<string, string> {
  const parameters = getRequestParameters();
  const own = readOwnPart(parameters);
  const all = Object.entries(own ? getRequestParameters(`?${own}`) : parameters);
  return Object.fromEntries(all.filter(([name]) => !isSecret(name)));
}

/** Returns our own parameters, which some platforms pass inside one of theirs, encoded once or twice. */
const readOwnPart = ({ custom_args = '' }: Record<string, string>): string => decodeWebViewData(custom_args);
