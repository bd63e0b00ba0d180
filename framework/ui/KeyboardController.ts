import { listenKeyboard } from '../../engine';
import { throttle } from '../core/throttle';
import { quarvel } from '../quarvel';

/** The escape key, and the phone's own key for it. */
const BACK_KEYS = ['Escape', 'GoBack'];
const RETURN_THROTTLE = 250;
/** Behind everything that has keys of its own. */
const PRIORITY = 2;

/** Takes the player a step back: out of the window that he sees, or else out of the scene. */
export class KeyboardController {
  constructor() {
    listenKeyboard(PRIORITY, {
      onReleased: (key) => {
        if (BACK_KEYS.includes(key)) this.returnAction();
      },
    });
  }

  readonly returnAction = throttle(RETURN_THROTTLE, () => {
    const { windows, scenes } = quarvel;
    if (windows.isWaiting()) return;
    const window = windows.currentWindow();
    if (!window) scenes.runningScene()?.closeAction();
    else if (!window.closed) window.closeByBackButton?.();
  });
}
