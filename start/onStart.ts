/*
 * Takes a game from its settings to its first scene. `onStart` creates the services and then lets
 * the bundle download, the platform and, without `norest`, the first sync with the server run side
 * by side, while it starts the renderer and shows the loading scene. Each of these branches
 * reports to one shared `signal`, and the last report starts `afterResourceLoaded`, which sets up
 * what needs texts and resources and hands over to the plot. The functions share their state
 * through `quarvel`, so the order of the calls in `onStart` matters.
 */
import { director, resources } from '../engine';
import { Messages } from '../framework/core/Messages';
import { noop } from '../framework/core/noop';
import { findSource } from '../framework/core/platform/sources';
import { Resolution } from '../framework/core/Resolution';
import { updateSizes } from '../framework/core/styles/updateSizes';
import { waitNoMore } from '../framework/core/time/waitNoMore';
import { wait } from '../framework/core/wait';
import { afterAllLoadingFinish } from '../framework/core/whenAllInitialized';
import { Availables } from '../framework/data/Availables';
import { DataLoader } from '../framework/data/DataLoader';
import type { GameModule } from '../framework/flow/GameModule';
import { LocalizationManager } from '../framework/flow/LocalizationManager';
import { createCommonPlacements } from '../framework/flow/placements/commonPlacements';
import { Placements } from '../framework/flow/placements/Placements';
import { LoaderScene } from '../framework/flow/scenes/LoaderScene';
import { warnSavingFailed } from '../framework/flow/warnSavingFailed';
import { levels } from '../framework/levelsNamespace';
import { quarvel } from '../framework/quarvel';
import { Bundle } from '../framework/resources/Bundle';
import { Download } from '../framework/resources/Download';
import { engineFiles } from '../framework/resources/engineFiles';
import { ResourceProcessor } from '../framework/resources/ResourceProcessor';
import { SocialManager } from '../framework/social/SocialManager';
import { connectToolkit } from '../framework/ui/connectToolkit';
import { Spine } from '../framework/ui/spine/Spine';
import { createGlobalObjects, type StartOptions } from './createGlobalObjects';
import { dressPage } from './dressPage';
import { followVisibility } from './followVisibility';
import { startScreen } from './startScreen';

const SEA = 0x2fa5d8;
/** By then the first scene's downloads are done. In milliseconds. */
const FETCH_WINDOWS = 10_000;
/**
 * In milliseconds. After this time the start goes on with the progress that this device has.
 */
const LONGEST_FIRST_SYNC = 3000;
/** The game starts without its platform after this time, in milliseconds. */
const LONGEST_PLATFORM_START = 10_000;

/** Creates the services, loads the first scene's bundles behind a loading screen, and opens the scene. */
export async function onStart(options: StartOptions): Promise<void> {
  const { game } = options;
  document.title = quarvel.config.title ?? document.title;
  resources.noCache = Boolean(quarvel.config.noCache);
  connectToolkit();
  // Entries of the game replace those of the same name.
  Object.assign(Availables, game.availables);
  game.dress();
  createGlobalObjects(options);
  if (import.meta.env.DEV) {
    (await import('./showFirstError')).showFirstError();
    (await import('./checkGame')).checkGame(game);
    (await import('./inventOpponents')).inventOpponents();
  }
  followVisibility();
  chooseResolution();
  // Waits for the platform, the first scene's bundles and the renderer. The server may have newer progress than this
  // device, so the start also waits a limited time for its answer.
  const { flags, synchronizer } = quarvel;
  // The count must match the callers of `signal`: the end of this function, `loadStartBundles`,
  // `startSocial` and, without `norest`, the first sync. With `norest` no sync listener is set, so
  // three remain; a count of 4 would then keep the loading scene waiting forever.
  const signal = wait(flags.norest ? 3 : 4, () => afterResourceLoaded(game));
  if (!flags.norest)
    synchronizer.onceFirstSyncCompletedListener = waitNoMore(LONGEST_FIRST_SYNC, () => {
      console.log('first sync');
      signal();
    });
  LoaderScene.preload();
  // Fits `afterResourceLoaded`, where the plot of a first lesson starts without waiting for the
  // late sheets.
  if (game.isFirstLesson?.()) quarvel.bundleLoader.lateSheets.postpone();
  const download = loadStartBundles(signal);
  startSocial(signal);
  const canvas = document.getElementById('gameCanvas') as HTMLCanvasElement;
  dressPage(canvas);
  Resolution.setupResolution(canvas);
  // `debugMode` stands before `preserveDrawingBuffer` because it is its default: in debug mode the
  // buffer is kept unless the config says false.
  const { frameRate, showFPS, debugMode, preserveDrawingBuffer = debugMode } = quarvel.config;
  await director.start({ canvas, ...director.size, background: SEA, frameRate, preserveDrawingBuffer });
  if (showFPS) import('./showFrameRate').then(({ showFrameRate }) => showFrameRate(), noop);
  // Handles finished downloads first: their images are decoded while the loading scene is drawn.
  await new Promise((resolve) => setTimeout(resolve, 0));
  quarvel.info.reportMaxTextureSize(canvas);
  director.runScene(new LoaderScene(download));
  startScreen.remove();
  // The renderer's share of the count. It comes last, so `afterResourceLoaded` can't run before
  // the loading scene has been handed to the director.
  signal();
}

/**
 * Called before `loadStartBundles`, so the resolution is selected by the time the first bundles
 * are listed.
 */
function chooseResolution(): void {
  const { id, scale } = quarvel.settings.getResolution();
  quarvel.resolutionScale = scale;
  updateSizes(quarvel.resolutionScale, quarvel.config.fonts);
  ResourceProcessor.selectResolution(id);
  Spine.prepare();
}

/**
 * Works as a chain: the files are downloaded, `loadBundles` turns them into bundles, and the
 * messages of the player's language follow, which then call `done`. A failed download or bundle
 * offers a restart instead and doesn't call `done`, so the game stays behind the loading screen.
 * The returned download is what the loading scene is given.
 */
function loadStartBundles(done: () => void): Download {
  const { bundleLoader, settings } = quarvel;
  const names = ResourceProcessor.calcProbablyNeed();
  const files = names.flatMap((name) => new Bundle(name).listUrls());
  const download = new Download(files, engineFiles.load);
  download.onFailure = startScreen.offerRestart;
  bundleLoader.lateSheets.onFailure = startScreen.offerRestart;
  download.onDone = () => {
    bundleLoader.loadBundles(names, {
      onSuccess: () => {
        // The reporter is absent on pages that don't report, and it has removed itself if the
        // start took more than 30 seconds.
        window.logTimeStart?.save();
        Messages.preload(settings.language, done);
      },
      onFailure: startScreen.offerRestart,
    });
  };
  // Comes after the handlers are set, so that even a download that ends at once finds them.
  download.start();
  return download;
}

function startSocial(done: () => void): void {
  const { versionChecker, flags, config } = quarvel;
  // Runs when the platform has answered or when the time is up, so the version check and the side
  // links don't depend on the platform.
  const goOn = waitNoMore(LONGEST_PLATFORM_START, () => {
    versionChecker.check();
    if (!flags.nologin && !config.isNative) import('./sideLinks').then(({ fillMargins }) => fillMargins(), noop);
    done();
  });
  // If the platform answers after the limit, the login check and `SocialManager.begin` still run,
  // although the start has already gone on.
  quarvel.social.initialize(() => {
    if (wantsSilentLogin()) quarvel.social.checkConnection();
    SocialManager.begin();
    goOn();
  });
}

/** True for a new player on a platform that logs them in without a dialog. */
function wantsSilentLogin(): boolean {
  const { social, user, config } = quarvel;
  // One of these is enough to rule out the silent login: a native build gets false even at
  // progress 0.
  const isAsked = config.isNative || social.loginPlacement || social.needWindowForLogin();
  return user.getProgress() === 0 && !isAsked && !findSource().noAutoLogin;
}

/** Opens the first scene once all its resources are loaded. */
function afterResourceLoaded({ createPlacements, isFirstLesson, soonNeeded = [] }: GameModule): void {
  const { bundleLoader, config, metha, plot, eventLogger, flags, localPushes, rewardedAdsManager, social } = quarvel;
  const { wideMode, windows } = quarvel;
  // The configured title is a message key. It can be translated only now that the messages are
  // loaded; `onStart` has set the untranslated text.
  if (config.title) document.title = Messages.get(config.title);
  rewardedAdsManager.init();
  LocalizationManager.run();
  localPushes.init();
  levels.progress.init();
  eventLogger.logEvent('app_initialize');
  wideMode.refresh();
  flags.update();
  quarvel.placements = new Placements([...createCommonPlacements(), ...(createPlacements?.() ?? [])]);
  DataLoader.onRefused = warnSavingFailed;
  if (import.meta.env.DEV && config.debugMode)
    import('../framework/ui/debug/installDebugTools').then(({ installDebugTools }) => installDebugTools(), noop);
  // Delayed so that these downloads don't compete with those of the first scene. Nothing here
  // waits for the windows, so a failure to fetch them is ignored.
  setTimeout(() => {
    bundleLoader.fetchAhead(soonNeeded);
    windows.fetchLate().catch(noop);
  }, FETCH_WINDOWS);
  const loader = director.scene;
  const begin = () =>
    metha.distract({
      focus: 'afterAllLoadingFinish',
      action: (next) => {
        afterAllLoadingFinish();
        const { lateSheets } = bundleLoader;
        // Requested before `whenHere` below waits for them, as a first lesson has postponed them.
        lateSheets.bring();
        // The server may have sent the island of a returning player in the meantime, which needs the late atlases.
        if (isFirstLesson?.()) plot.onStartup(next);
        else lateSheets.whenHere(() => plot.onStartup(next));
      },
    });
  // Only a `LoaderScene` has a transition to hook into; with another scene `begin` runs directly.
  social.whenPlayable(() => {
    if (loader instanceof LoaderScene) loader.beforeTransitionAnimations(begin);
    else begin();
  });
}
