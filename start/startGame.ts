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
import { loadChat } from './loadChat';
import { loadCommunity } from './loadCommunity';
import { loadStore } from './loadStore';
import { onStart } from './onStart';
import { endReturnLeg, isReturnLeg } from './returnLeg';
import { reviveGame } from './reviveGame';
import { startScreen } from './startScreen';

/** Table of a game's resource bundles, as its packer writes it. */
export interface Manifest {
  /** Folder of the bundles' files, as a URL; `res/packed/` when missing. */
  folder?: string;
  bundles: PackedBundles;
  buildConfig: { resolutions: Record<string, ArtResolution> };
}

/**
 * Starts a game in the page that has just been loaded. With several manifests, a bundle of a later one replaces one of
 * the same name.
 */
export function startGame(game: GameModule, page: PageConfig, ...manifests: [Manifest, ...Manifest[]]): void {
  if (isReturnLeg()) {
    endReturnLeg();
    delete window.logTimeStart;
    return;
  }
  quarvel.errorHandler = new ErrorHandler();
  quarvel.errorHandler.onError = (message) => {
    guardStart(message);
    if (isInsideApp()) reviveGame();
  };
  quarvel.errorHandler.install();
  quarvel.config = createConfig(page, game.kind);
  quarvel.restClient = new RestClient();
  quarvel.allInitialized = false;
  for (const { bundles, folder } of manifests) unminifyBundles(bundles, folder);
  ResourceProcessor.addStaticUrl();
  // The phone app passes its results by calling global services.
  if (isInsideApp()) Object.assign(window, { quarvel });
  if (isInsideApp() && !isInsideIosApp()) Object.assign(window, { closeApplication });
  // The platform determines the storage keys of the player's saves, so nothing can start without it.
  const { resolutions } = manifests[0].buildConfig;
  const platform = loadPlatform();
  const parts = [
    platform,
    platform.then(loadStore),
    platform.then(loadCommunity),
    loadStatistics(),
    loadSynchronizer(),
    loadChat(),
  ] as const;
  Promise.all([...parts, isInsideIosApp() && meetIosApp()]).then(
    ([platform, store, community, statistics, Synchronizer, createChat]) =>
      onStart({ game, platform, store, community, statistics, Synchronizer, createChat, resolutions }),
    () => startScreen.offerRestart(),
  );
}

async function meetIosApp(): Promise<void> {
  const { WebViewData } = await import('../framework/platforms/phone/WebViewData');
  quarvel.webViewData = new WebViewData();
  await new Promise<void>((resolve) => quarvel.webViewData!.init(resolve));
}
