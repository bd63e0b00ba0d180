import type { PageConfig } from '../framework/core/config/Config';
import { createConfig } from '../framework/core/config/createConfig';
import { ErrorHandler } from '../framework/core/errors/ErrorHandler';
import { isInsideApp, isInsideIosApp } from '../framework/core/platform/nativeBridges';
import { RestClient } from '../framework/data/RestClient';
import type { ArtResolution } from '../framework/data/Settings';
import { loadSynchronizer } from '../framework/data/sync/loadSynchronizer';
import type { GameModule } from '../framework/flow/GameModule';
import { loadPlatform } from '../framework/platforms/loadPlatform';
import { loadStatistics } from '../framework/platforms/loadStatistics';
import { quarvel } from '../framework/quarvel';
import { ResourceProcessor } from '../framework/resources/ResourceProcessor';
import { type PackedBundles, unminifyBundles } from '../framework/resources/unminifyBundles';
import { closeApplication } from './closeApplication';
import { guardStart } from './guardStart';
import { isReturnLeg } from './isReturnLeg';
import { loadStore } from './loadStore';
import { onStart } from './onStart';
import { reviveGame } from './reviveGame';
import { startScreen } from './startScreen';

interface Manifest {
  bundles: PackedBundles;
  buildConfig: { resolutions: Record<string, ArtResolution> };
}

/** The table of all resources travels with the game's own code. */
const manifests = import.meta.glob<Manifest>('/res/packed/manifest.json', { eager: true, import: 'default' });

/** Makes the page that has just been loaded the game that it is for. */
export function startGame(game: GameModule, page: PageConfig): void {
  if (isReturnLeg()) {
    delete window.logTimeStart;
    return;
  }
  quarvel.config = createConfig(page);
  quarvel.errorHandler = new ErrorHandler();
  quarvel.errorHandler.install();
  quarvel.restClient = new RestClient();
  quarvel.allInitialized = false;
  const { bundles, buildConfig } = Object.values(manifests)[0]!;
  unminifyBundles(bundles);
  ResourceProcessor.addStaticUrl();
  // The app answers by calling our services.
  if (isInsideApp()) Object.assign(window, { quarvel });
  if (isInsideApp() && !isInsideIosApp()) Object.assign(window, { closeApplication });
  quarvel.errorHandler.onError = () => {
    guardStart();
    if (isInsideApp()) reviveGame();
  };
  // Without his platform the player's saves can't even be found.
  const { resolutions } = buildConfig;
  const platform = loadPlatform();
  const parts = [platform, platform.then(loadStore), loadStatistics(), loadSynchronizer()] as const;
  Promise.all([...parts, isInsideIosApp() && meetIosApp()]).then(
    ([platform, store, statistics, Synchronizer]) =>
      onStart({ game, platform, store, statistics, Synchronizer, resolutions }),
    () => startScreen.offerRestart(),
  );
}

async function meetIosApp(): Promise<void> {
  const { WebViewData } = await import('../framework/platforms/phone/WebViewData');
  quarvel.webViewData = new WebViewData();
  await new Promise<void>((resolve) => quarvel.webViewData!.init(resolve));
}
