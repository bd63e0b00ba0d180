import { listenKeyboard } from '../../engine';
import { appVisibility } from '../core/platform/appVisibility';
import { throttle } from '../core/time/throttle';
import { quarvel } from '../quarvel';

/** Escape, and the back key of phones. */
const BACK_KEYS = ['Escape', 'GoBack'];
const RETURN_THROTTLE = 250;
/** After all listeners with a higher priority. */
const PRIORITY = 2;

/** Keys that `isPressed` knows. The others are for developers. */
const KEYS = ['Control', 'Shift'];
const DEBUG_KEYS = ['s', 'd', 'r', 'j', 'a', 'Delete', 'c', 'h', 'w'];

/** With shift held, `KeyboardEvent.key` has the capital letter. */
const nameOf = (key: string) => (key.length === 1 ? key.toLowerCase() : key);

/** Handles the back key: closes the current window, or else leaves the scene. Also tracks which keys are held. */
export class KeyboardController {
  private readonly tracked = new Set(quarvel.config.debugMode ? [...KEYS, ...DEBUG_KEYS] : KEYS);
  private readonly keyPressed = new Set<string>();

  constructor() {
    listenKeyboard(PRIORITY, {
      onPressed: (key) => {
        if (this.tracked.has(nameOf(key))) this.keyPressed.add(nameOf(key));
      },
      onReleased: (key) => {
        this.keyPressed.delete(nameOf(key));
        if (BACK_KEYS.includes(key)) this.returnAction();
      },
    });
    // A key released in another tab sends no event.
    appVisibility.on('hide', () => this.keyPressed.clear());
  }

  /** True while a key is held, by its name in `KeyboardEvent.key`. */
  isPressed(key: string): boolean {
    return this.keyPressed.has(key);
  }

  returnAction = throttle(RETURN_THROTTLE, () => {
    const { windows, scenes } = quarvel;
    if (windows.isBlocked()) return;
    const window = windows.currentWindow();
    if (!window) scenes.runningScene()?.closeAction();
    else if (!window.closed) window.closeByBackButton?.();
  });
}
