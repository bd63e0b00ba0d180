import { gameHas } from '../core/config/features';
import { Environment } from '../core/Environment';
import { noop } from '../core/noop';
import { device } from '../core/platform/device';
import { isInsideApp } from '../core/platform/nativeBridges';
import { findSource } from '../core/platform/sources';
import { quarvel } from '../quarvel';
import { WideMode } from '../ui/WideMode';

/** Action of a corner button, and the scenes that have it. */
export interface ControlButton {
  onClicked(): void;
  isAvailableAtScene(): boolean;
}

const { SCENE_BATTLE, SCENE_CHAT, SCENE_EDITOR, SCENE_GAME } = Environment;
const isScene = (...names: string[]): boolean => names.some((name) => quarvel.environment.isScene(name));

/** Returns to the main scene. */
export const ExitControlButton: ControlButton = {
  onClicked: () => quarvel.scenes.runningScene()?.closeAction(),
  isAvailableAtScene: () => {
    const { environment, user } = quarvel;
    if (isScene(SCENE_GAME) && gameHas('exitPanel')) return false;
    if (environment.isMainScene() || isScene(SCENE_BATTLE, SCENE_CHAT)) return false;
    // New players can't leave their first level.
    return !isScene(SCENE_GAME) || user.checkAvailable({ episode: 0, level: 1 });
  },
};

/** Opens the settings. */
export const MenuControlButton: ControlButton = {
  onClicked: () =>
    quarvel.metha.display({ focus: 'SettingsWindowFromMenu', action: quarvel.metha.showWindow('SettingsWindow') }),
  isAvailableAtScene: () => !isScene(SCENE_EDITOR, SCENE_CHAT, SCENE_BATTLE) && !quarvel.environment.isMiniGameScene(),
};

/** Prefixed full-screen API of older browsers. */
interface OldDocument extends Document {
  webkitFullscreenElement?: Element;
  webkitExitFullscreen?(): void;
}
interface OldElement extends HTMLElement {
  webkitRequestFullscreen?(): void;
}

/** Time in milliseconds until the browser has restored its bars. */
const LEAVING_TIME = 100;

/** Switches full screen, on computers only. */
export const FullscreenControlButton = {
  onClicked(): void {
    if (this.fullscreenElement()) this.exitFullscreen();
    else this.requestFullscreen();
  },

  isAvailableAtScene(): boolean {
    const { environment, wideMode, config } = quarvel;
    if (config.wysiwygMode || (config.editorMode && config.type !== 'merge')) return false;
    if (findSource().noFullScreen) return false;
    if (isInsideApp() || device.isMobile || wideMode.mode === WideMode.VERTICAL) return false;
    if (isScene(SCENE_CHAT) || environment.isMiniGameScene()) return false;
    const page: OldElement = document.documentElement;
    return Boolean(page.requestFullscreen ?? page.webkitRequestFullscreen);
  },

  fullscreenElement(): Element | undefined {
    const { fullscreenElement, webkitFullscreenElement }: OldDocument = document;
    return fullscreenElement ?? webkitFullscreenElement;
  },

  requestFullscreen(): void {
    const page: OldElement = document.documentElement;
    if (page.requestFullscreen) page.requestFullscreen().catch(noop);
    else page.webkitRequestFullscreen?.();
  },

  /** Calls back when the page has left full screen. A platform's own dialog would open behind it. */
  exitFullscreen(callback: () => void = noop): void {
    if (!this.isAvailableAtScene() || !this.fullscreenElement()) {
      callback();
      return;
    }
    const page: OldDocument = document;
    if (page.exitFullscreen) page.exitFullscreen().catch(noop);
    else page.webkitExitFullscreen?.();
    setTimeout(callback, LEAVING_TIME);
  },
};
