import { appVisibility } from './appVisibility';

/** Calls that come while the player doesn't see the game wait until he does. */
export function whenShow<Args extends unknown[]>(run: (...args: Args) => void): (...args: Args) => void {
  return (...args) => {
    if (!appVisibility.hidden) {
      run(...args);
      return;
    }
    const subscription = appVisibility.on('show', () => {
      subscription.clear();
      run(...args);
    });
  };
}
