import { quarvel } from '../../quarvel';

/** A flow that opens one window and ends when the player has closed it. */
export function openUnderFocus(focus: string, window: string, ...args: unknown[]): void {
  const { metha, windows } = quarvel;
  metha.display({
    focus,
    action: (next) => {
      windows.open(window, ...args);
      metha.onceNoWindowsListener = next;
    },
  });
}
