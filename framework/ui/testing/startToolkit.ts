import { director } from '../../../engine';
import { createConfig } from '../../core/config/createConfig';
import { EventEmitter } from '../../core/EventEmitter';
import { Messages } from '../../core/Messages';
import { noop } from '../../core/noop';
import { updateSizes } from '../../core/styles/updateSizes';
import { Toolbar } from '../../hud/Toolbar';
import { type Quarvel, quarvel } from '../../quarvel';
import { BundleLoader } from '../../resources/BundleLoader';
import { engineFiles } from '../../resources/engineFiles';
import { ResourceProcessor } from '../../resources/ResourceProcessor';
import { type PackedBundles, unminifyBundles } from '../../resources/unminifyBundles';
import { connectToolkit } from '../connectToolkit';
import { Notification } from '../notification/Notification';
import { FixedWidthScene } from '../scene/FixedWidthScene';
import { SkinManager } from '../skins/SkinManager';
import { Spine } from '../spine/Spine';
import { TooltipManager } from '../tooltip/TooltipManager';
import { WideMode } from '../WideMode';
import { Windows } from '../window/Windows';
import { windowStyle } from '../window/windowStyle';

/** A focus manager for tests. The focus is always held and all controls are enabled. */
const metha = {
  onceNoWindowsListener: undefined as (() => void) | undefined,
  isFocused: () => true,
  isControlEnabled: () => true,
  showControlsWhileFocused: noop,
  debugMessage: (text: string) => console.error(text),
  registerControl: (_name: string, listener: (visible: boolean) => void) => listener(true),
};

const quietServices = {
  metha,
  toolbar: new Toolbar(),
  audio: { playSound: noop, insertDisk: noop, fadeOut: noop },
  settings: { language: 'en', vibro: false, getAvailableLanguages: () => ['en'] },
  environment: {
    setScene: noop,
    onOpenWindow: noop,
    onCloseWindow: noop,
    isEditorScene: () => false,
    isInLevel: () => false,
    whenShow: (callback: () => void) => callback(),
  },
  scenes: {
    isLoaderScene: () => false,
    isSceneShown: () => true,
    runningScene: noop,
    hasPendingSize: () => false,
    isRegistered: () => false,
  },
  eventManager: { setCurrentFeatures: noop, listCurrentFeatures: () => [] },
};

export interface ToolkitOptions {
  width: number;
  height: number;
  /** Bundles to load besides "main". */
  bundles?: string[];
  /** Folders with the packed bundles of further games, which replace those of the same name. */
  folders?: string[];
  /** Called when all style tables exist and nothing is drawn yet. */
  dress?: () => void;
}

let started: Promise<void> | undefined;

/** Starts the real toolkit with the packed resources, without a game. Returns a new empty scene. */
export async function startToolkit({
  width,
  height,
  bundles = [],
  folders = [],
  dress = noop,
}: ToolkitOptions): Promise<FixedWidthScene> {
  started ??= start(dress, folders);
  await started;
  const canvas = director.canvas!;
  canvas.style.cssText = `position: fixed; left: 0; top: 0; width: ${width}px; height: ${height}px`;
  director.setCanvasSize(width, height);
  const sceneHeight = Math.max(1334, (660 / width) * height);
  director.setDesignSize((sceneHeight / height) * width, sceneHeight);
  await load(bundles);
  const scene = new FixedWidthScene('main');
  scene.build();
  director.runScene(scene);
  director.step(0);
  return scene;
}

async function start(dress: () => void, folders: string[]): Promise<void> {
  const { bundles, buildConfig } = await fetchJson<{
    bundles: PackedBundles;
    buildConfig: { resolutions: Record<string, { id: string }> };
  }>('/res/packed/manifest.json');
  unminifyBundles(bundles);
  for (const folder of folders) {
    const further = await fetchJson<{ bundles: PackedBundles }>(`/${folder}manifest.json`);
    unminifyBundles(further.bundles, folder);
  }
  const config = createConfig({ version: '1', projectName: 'hollowmere', source: 'vestora', staticUrl: '/' });
  Object.assign(quarvel, { ...quietServices, config, resolutionScale: 1, allInitialized: true } as unknown as Quarvel);
  ResourceProcessor.addStaticUrl();
  connectToolkit();
  // Tests tap faster than players.
  windowStyle.touchPauseTime = 0;
  dress();
  updateSizes(1, config.fonts);
  ResourceProcessor.selectResolution(Object.values(buildConfig.resolutions)[0]!.id);
  Spine.prepare();
  const canvas = document.createElement('canvas');
  document.body.append(canvas);
  await director.start({ canvas, width: 1334, height: 1334, background: 0x2fa5d8 });
  quarvel.eventBus = new EventEmitter();
  quarvel.bundleLoader = new BundleLoader(engineFiles);
  quarvel.skins = new SkinManager();
  quarvel.windows = new Windows();
  quarvel.notification = new Notification();
  quarvel.wideMode = new WideMode();
  quarvel.tooltipManager = new TooltipManager();
  await load(['main', 'language_en']);
  Messages.preload('en');
}

function load(names: string[]): Promise<void> {
  return new Promise((onSuccess, onFailure) => {
    quarvel.bundleLoader.loadBundles(names, { onSuccess, onFailure });
  });
}

async function fetchJson<T>(path: string): Promise<T> {
  return (await fetch(path)).json();
}
