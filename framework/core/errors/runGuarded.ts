import { throwAsync } from './throwAsync';

/** Calls a listener. Its exception is reported after `name`, and doesn't stop the caller. */
export function runGuarded(name: string, listener: () => void): void {
  try {
    listener();
  } catch (error) {
    throwAsync(name, error as Error);
  }
}
