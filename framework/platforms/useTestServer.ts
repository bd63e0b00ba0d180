import { quarvel } from '../quarvel';

/** Switches a mock platform to the local server, where the build names one. */
export function useTestServer(): void {
  const { config } = quarvel;
  config.restApiURL = config.fakeRestApiURL ?? config.restApiURL;
}
