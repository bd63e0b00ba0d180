import { quarvel } from '../../quarvel';

/** Posts a text to the server's log, if there is a server. Failures are ignored. */
export function sendLog(text: string): void {
  if (typeof location === 'undefined') return;
  quarvel.restClient?.sendRaw('POST', '/log/', withoutKeys(text));
}

/** Removes the URL's parameters: platforms pass credentials in them, and stack traces contain the URL. */
function withoutKeys(text: string): string {
  const { search = '', hash = '' } = location;
  return [search, hash].filter(Boolean).reduce((rest, keys) => rest.replaceAll(keys, ''), text);
}
