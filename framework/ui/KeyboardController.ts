import { listenKeyboard } from '../../engine';
import { appVisibility } from '../core/platform/appVisibility';
import { throttle } from '../core/time/throttle';
import { quarvel } from '../quarvel';

/** The escape key, and the phone's own key for it. */
const BACK_KEYS = ['Escape', 'GoBack'];
const RETURN_THROTTLE = 250;
/** Behind everything that has keys of its own. */
const PRIORITY = 2;

/** The keys of which others ask whether they are held: more for developers than for players. */
const KEYS = ['Control', 'Shift'];
const DEBUG_KEYS = ['s', 'd', 'r', 'j', 'a', 'Delete', 'c', 'h', 'w'];

/** With shift held a letter goes by its capital. */
const nameOf = (key: string) => (key.length === 1 ? key.toLowerCase() : key);

/** Takes the player a step back: out of the window that he sees, or else out of the scene. Also knows what is held. */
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
    // Who lets go in another tab doesn't tell us.
    appVisibility.on('hide', () => this.keyPressed.clear());
  }

  /** Whether a key is held, by its name in `KeyboardEvent.key`. */
  isPressed(key: string): boolean {
    return this.keyPressed.has(key);
  }

  readonly returnAction = throttle(RETURN_THROTTLE, () => {
    const { windows, scenes } = quarvel;
    if (windows.isWaiting()) return;
    const window = windows.currentWindow();
    if (!window) scenes.runningScene()?.closeAction();
    else if (!window.closed) window.closeByBackButton?.();
  });
}
