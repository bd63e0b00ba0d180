import { quarvel } from '../../quarvel';
import type { Window } from '../../ui/window/Window';

/** Closes a mission's window and then starts the next level. */
export function closeAndPlay(window: Window, focus: string): void {
  const { metha } = quarvel;
  window.closeAnimationCallbacks.push(() =>
    metha.whenFreeFocus(() => metha.display({ focus, action: (next) => metha.wantsToPlay(next, { mission: true }) })),
  );
  window.close();
}
