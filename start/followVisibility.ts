import { director, sounds } from '../engine';
import { appVisibility } from '../framework/core/platform/appVisibility';
import { isInsideApp } from '../framework/core/platform/nativeBridges';
import { playerActivity } from '../framework/core/platform/playerActivity';
import { DataLoader } from '../framework/data/DataLoader';
import { DataLoaderTypes } from '../framework/data/DataLoaderTypes';
import { quarvel } from '../framework/quarvel';

/** Pauses animations and sound while the page is hidden, and saves pending data as soon as it hides. */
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
  // The phone app calls this when it returns to the foreground.
  if (isInsideApp()) Object.assign(window, { resumeNative: () => director.resumeNative() });
  document.addEventListener('visibilitychange', () => appVisibility.setHidden(document.hidden));
  // Some browsers leave a page without `visibilitychange`, and restore it from bfcache without a load.
  window.addEventListener('pagehide', () => {
    appVisibility.setHidden(true);
    DataLoader.processSaveQueue();
  });
  window.addEventListener('pageshow', () => appVisibility.setHidden(document.hidden));
  const notePlaying = ({ target }: Event) => {
    if (!quarvel.allInitialized) return;
    if (target === director.canvas) quarvel.rewardedAdsManager.noteTouch();
    if (!playerActivity.isPlaying) quarvel.synchronizer.noteReturn();
    playerActivity.notePlaying();
    quarvel.playSession.notifyActive();
  };
  for (const type of ['pointerdown', 'pointerup', 'keydown'])
    window.addEventListener(type, notePlaying, { capture: true });
  // A computer wakes up without a network, and its page was never hidden.
  window.addEventListener('online', () => quarvel.allInitialized && quarvel.synchronizer.syncWhenReady());
  // Another tab has cleared local storage or started the game.
  window.addEventListener('storage', ({ key }) => {
    if (key === null || key === DataLoaderTypes.CLIENT_SESSION) DataLoader.processSaveQueue();
  });
  // A page opened in a background tab is hidden without an event.
  appVisibility.setHidden(document.hidden);
}
