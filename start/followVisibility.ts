import { director, sounds } from '../engine';
import { appVisibility } from '../framework/core/platform/appVisibility';
import { isInsideApp } from '../framework/core/platform/nativeBridges';
import { playerActivity } from '../framework/core/platform/playerActivity';
import { DataLoader } from '../framework/data/DataLoader';
import { DataLoaderTypes } from '../framework/data/DataLoaderTypes';
import { quarvel } from '../framework/quarvel';

/** While nobody looks, nothing moves and nothing sounds; what isn't stored yet is stored at once. */
export function followVisibility(): void {
  const { eventBus } = quarvel;
  director.onPause = () => eventBus.trigger('gamePause');
  director.onResume = () => eventBus.trigger('gameResume');
  appVisibility.on('hide', () => {
    DataLoader.processSaveQueue();
    // The page may be closed next.
    quarvel.synchronizer.sendPending();
    quarvel.lives?.scheduleReminder();
    director.pause();
    sounds.pause();
  });
  appVisibility.on('show', () => {
    director.resume();
    sounds.resume();
  });
  // The phone app says itself when the player comes back to it.
  if (isInsideApp()) Object.assign(window, { resumeNative: () => director.resumeNative() });
  document.addEventListener('visibilitychange', () => appVisibility.setHidden(document.hidden));
  // Some browsers leave a page without hiding it first, and come back to it without a new start.
  window.addEventListener('pagehide', () => {
    appVisibility.setHidden(true);
    DataLoader.processSaveQueue();
  });
  window.addEventListener('pageshow', () => appVisibility.setHidden(document.hidden));
  const notePlaying = () => {
    playerActivity.hasPlayed ||= quarvel.allInitialized;
  };
  for (const type of ['pointerdown', 'keydown']) window.addEventListener(type, notePlaying, { capture: true });
  // Somebody else has wiped the storage, or opened the game in another tab.
  window.addEventListener('storage', ({ key }) => {
    if (key === null || key === DataLoaderTypes.CLIENT_SESSION) DataLoader.processSaveQueue();
  });
}
