import { quarvel } from '../../framework/quarvel';
import { Game } from './Game';
import type { Unit } from './Unit';

interface WindowRequest {
  /** Name of the focus that is held while the window is open. */
  focus: string;
  /** Window by name, and what it is made with. */
  window: string;
  args?: readonly unknown[];
  /** Counters that stay in sight. */
  control?: string | string[];
  /** Milliseconds to wait for the squeeze of the tapped unit. */
  delay?: number;
  /** The unit that was tapped: a tutorial that asks for this very tap holds the focus already. */
  tapped?: Unit;
}

/** Opens a window for the player and keeps everything else waiting until no window is open. */
export function displayWindow({ focus, window, args = [], control, delay, tapped }: WindowRequest): void {
  const open = (next: () => void) => {
    quarvel.metha.onceNoWindowsListener = next;
    quarvel.windows.open(window, ...args);
  };
  const wait = (next: () => void) => void setTimeout(next, delay);
  const actions = delay ? [wait, open] : [open];
  if (tapped && Game.currentGame?.tutorial.checkTargets([tapped])) quarvel.metha.compound(() => {}, actions);
  else quarvel.metha.display({ focus, control, actions });
}
