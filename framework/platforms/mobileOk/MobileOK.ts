import { appVisibility } from '../../core/platform/appVisibility';
import { device } from '../../core/platform/device';
import { isOkApp } from '../../core/platform/isOkApp';
import { Resolution } from '../../core/Resolution';
import { waitNoMore } from '../../core/time/waitNoMore';
import { OK } from '../ok/OK';

interface App {
  /** Offers a shortcut on the phone's home screen. */
  suggestDesktopIcon?(): void;
}

/** Longest wait for full screen before a level, in milliseconds. */
const FULL_SCREEN_PATIENCE = 3000;

/** OK's mobile site, and its app, which shows the same page. */
export class MobileOK extends OK {
  private isFullScreen = false;

  constructor() {
    super();
    appVisibility.on('hide', () => {
      this.isFullScreen = false;
    });
  }

  /** The page already fills the screen. */
  protected override updateSize(): void {}

  override createShortcut(): void {
    (globalThis as unknown as { OKApp?: App }).OKApp?.suggestDesktopIcon?.();
  }

  private isFullScreenAvailable(): boolean {
    return this.isLoggedIn() && !isOkApp() && device.isAndroid;
  }

  override requestFullScreen(callback: () => void): void {
    if (this.isFullScreen || !this.isFullScreenAvailable()) {
      callback();
      return;
    }
    const goOn = waitNoMore(FULL_SCREEN_PATIENCE, callback);
    this.listeners.requestFullscreen = (result) => {
      this.isFullScreen = result === 'ok';
      if (this.isFullScreen) Resolution.whenResolutionStable(goOn);
      else goOn();
    };
    this.sdk.invokeUIMethod('requestFullscreen');
  }
}
