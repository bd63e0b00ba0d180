import { quarvel } from '../quarvel';

/** Wraps a function so that calls made while the page is hidden run when it becomes visible. */
export function whenShow<Args extends unknown[]>(run: (...args: Args) => void): (...args: Args) => void {
  return (...args) => quarvel.environment.whenShow(() => run(...args));
}
