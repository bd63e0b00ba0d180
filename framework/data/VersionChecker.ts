import { noop } from '../core/noop';
import { isLocalhost } from '../core/platform/isLocalhost';
import { findSource } from '../core/platform/sources';
import { waitNoMore } from '../core/time/waitNoMore';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

/** Timeout for version.json, in milliseconds. */
const PATIENCE = 10_000;

/** Knows whether a newer version is available: on the game server, or in version.json beside the page. */
export class VersionChecker {
  serverVersion?: string;
  clientVersion?: string;

  constructor() {
    this.serverVersion = DataLoader.load<string>(DataLoaderTypes.SERVER_VERSION, { raw: true });
  }

  /** Loads the version of the game server. */
  check(): void {
    quarvel.restClient.get(
      '/',
      (version) => {
        if (!version) return;
        this.serverVersion = String(version);
        DataLoader.save(DataLoaderTypes.SERVER_VERSION, this.serverVersion, { raw: true });
      },
      () => console.log('Error getting server version in VersionChecker!'),
    );
  }

  /** Returns true when the server's major version is higher. */
  needUpdate(): boolean {
    if (!this.serverVersion) return false;
    return Number.parseInt(quarvel.config.version, 10) < Number.parseInt(this.serverVersion, 10);
  }

  /** Returns the URL where the player can update, if the platform has a shop. */
  findShop(): string | undefined {
    const { config, user } = quarvel;
    return (config.sections?.[user.source] ?? config.sections?.facebook)?.url;
  }

  /** Loads the version of the published page. Calls back in any case, because an error message is waiting for it. */
  loadClientVersion(callback: () => void = noop): void {
    const { config, flags } = quarvel;
    if (config.isNative || flags.norest || findSource().alwaysNewest || isLocalhost()) {
      this.clientVersion = config.version;
      callback();
      return;
    }
    const path = `${config.deployment ?? ''}${location.pathname.replace(/[^/]*$/, '')}version.json`;
    const finish = waitNoMore(PATIENCE, callback);
    fetch(path, { cache: 'no-store' })
      .then((answer) => answer.json())
      .then(({ version }) => {
        console.log('loaded current client version -', version);
        this.clientVersion = version;
      })
      .catch(() => console.log('error loading client version from path -', path))
      .then(finish);
  }

  isNewClientVersionAvailable(): boolean {
    return this.clientVersion !== undefined && this.clientVersion !== quarvel.config.version;
  }

  isClientVersionActual(): boolean {
    return this.clientVersion === quarvel.config.version;
  }
}
