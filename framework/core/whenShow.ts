import { quarvel } from '../quarvel';

/** Calls that come while the player doesn't see the game wait until he does. */
export function whenShow<Args extends unknown[]>(run: (...args: Args) => void): (...args: Args) => void {
  return (...args) => quarvel.environment.whenShow(() => run(...args));
}
