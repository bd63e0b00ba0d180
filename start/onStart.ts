import { director, sounds } from '../engine';
import { appVisibility } from '../framework/core/appVisibility';
import { Messages } from '../framework/core/Messages';
import { Resolution } from '../framework/core/Resolution';
import { updateSizes } from '../framework/core/styles/updateSizes';
import { wait } from '../framework/core/wait';
import { afterAllLoadingFinish } from '../framework/core/whenAllInitialized';
import { DataLoader } from '../framework/data/DataLoader';
import type { ArtResolution } from '../framework/data/Settings';
import { LocalizationManager } from '../framework/flow/LocalizationManager';
import { levels } from '../framework/levelsNamespace';
import { quarvel } from '../framework/quarvel';
import { Bundle } from '../framework/resources/Bundle';
import { ResourceProcessor } from '../framework/resources/ResourceProcessor';
import { SocialManager } from '../framework/social/SocialManager';
import { connectToolkit } from '../framework/ui/connectToolkit';
import { Spine } from '../framework/ui/spine/Spine';
import { dressGame } from '../merge/styles/dressGame';
import { createGlobalObjects } from './createGlobalObjects';
import { loadStartFiles } from './loadStartFiles';
import { StartBar } from './StartBar';
import { standIns } from './standIns';

/** Turns the loaded page into the running game. */
export function onStart(resolutions: Record<string, ArtResolution>): void {
  document.title = quarvel.config.title ?? '';
  connectToolkit();
  dressGame();
  createGlobalObjects(resolutions);
  followVisibility();
  const bar = new StartBar();
  // The platform has to answer, and the first scene's resources and texts have to come, in whatever order.
  const signal = wait(2, () => afterResourceLoaded(bar));
  startSocial(signal);
  chooseResolution(resolutions);
  loadStartBundles(bar, signal);
}

function startSocial(done: () => void): void {
  const { social, versionChecker, synchronizer } = quarvel;
  social.initialize(() => {
    versionChecker.check();
    if (wantsSilentLogin()) social.checkConnection();
    if (social.isLoggedIn()) SocialManager.onLogin();
    else synchronizer.syncWhenReady();
    done();
  });
}

/** A new player is logged in at once where that takes no question. */
function wantsSilentLogin(): boolean {
  const { social, user, config } = quarvel;
  const isAsked = config.isNative || social.loginPlacement || social.needWindowForLogin();
  return user.getProgress() === 0 && !isAsked && social.getCode() !== 'sp_mbga';
}

function chooseResolution(resolutions: Record<string, ArtResolution>): void {
  const id = quarvel.settings.calcResolution();
  quarvel.resolutionScale = resolutions[id]!.scale;
  updateSizes(quarvel.resolutionScale, quarvel.config.fonts);
  ResourceProcessor.selectResolution(id);
  Spine.prepare();
  Resolution.setupResolution();
}

function loadStartBundles(bar: StartBar, done: () => void): void {
  const { bundleLoader, settings } = quarvel;
  const names = ResourceProcessor.calcProbablyNeed();
  const fail = () => bar.offerRestart('The game could not be loaded.', 'Try again');
  loadStartFiles(
    names.flatMap((name) => new Bundle(name).listUrls()),
    {
      onProgress: (share) => bar.setShare(share),
      onRetry: (attempt) => bar.setText(`Error loading! Retry number: ${attempt}`),
      onFailure: fail,
      onDone: () =>
        bundleLoader.loadBundles(names, {
          onSuccess: () => Messages.preload(settings.language, done),
          onFailure: fail,
        }),
    },
  );
}

/** Hands the player's attention over to the first scene. */
function afterResourceLoaded(bar: StartBar): void {
  const { config, metha, plot, eventLogger, flags, localPushes, rewardedAdsManager, wideMode } = quarvel;
  document.title = Messages.get(config.title ?? '') || document.title;
  rewardedAdsManager.init();
  LocalizationManager.run();
  localPushes.init();
  levels.progress.initialize();
  eventLogger.logEvent('app_initialize');
  wideMode.refresh();
  flags.update();
  quarvel.placements = standIns.placements;
  bar.remove();
  metha.distract({
    focus: 'afterAllLoadingFinish',
    actions: [
      (next) => {
        afterAllLoadingFinish();
        plot.onStartup(next);
      },
    ],
  });
}

/** While nobody looks, nothing moves and nothing sounds; what is not stored yet is stored at once. */
function followVisibility(): void {
  const { eventBus } = quarvel;
  director.onPause = () => eventBus.trigger('gamePause');
  director.onResume = () => eventBus.trigger('gameResume');
  appVisibility.on('hide', () => {
    DataLoader.processSaveQueue();
    director.pause();
    sounds.pause();
  });
  appVisibility.on('show', () => {
    director.resume();
    sounds.resume();
  });
  document.addEventListener('visibilitychange', () => appVisibility.setHidden(document.hidden));
  window.addEventListener('pagehide', () => DataLoader.processSaveQueue());
}
