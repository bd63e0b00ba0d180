import { getRequestParameters } from './getRequestParameters';

/** Writes values into the URL's hash, which is never sent to a server. An undefined value removes its name. */
export function setUrlHash(values: Record<string, string | number | undefined>): void {
  const parameters: Record<string, string | number | undefined> = {
    ...getRequestParameters(location.hash),
    ...values,
  };
  location.hash = Object.entries(parameters)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
}
