import { director, sounds } from '../engine';
import { appVisibility } from '../framework/core/appVisibility';
import { DataLoader } from '../framework/data/DataLoader';
import { quarvel } from '../framework/quarvel';

/** While nobody looks, nothing moves and nothing sounds; what isn't stored yet is stored at once. */
export function followVisibility(): void {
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
