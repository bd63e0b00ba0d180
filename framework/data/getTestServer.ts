import { quarvel } from '../quarvel';

/** Returns the address of the test server for lists of players in debug mode, and nothing for the usual server. */
export function getTestServer(): string {
  const { debugMode, fakeRestApiURL = '' } = quarvel.config;
  return debugMode ? fakeRestApiURL : '';
}
