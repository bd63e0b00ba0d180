import { quarvel } from '../quarvel';

/** A platform's stand-in speaks with the server on the developer's own machine, where the build names one. */
export function useTestServer(): void {
  const { config } = quarvel;
  config.restApiURL = config.fakeRestApiURL ?? config.restApiURL;
}
