import { CountDown } from './CountDown';

/** A running wait of any kind. */
export type Timer = ReturnType<typeof setTimeout> | number | CountDown;

/** Ends a wait, whether it is a plain timer, a countdown or a long timeout. */
export function cancelTimer(timer: Timer | undefined): void {
  if (timer instanceof CountDown) timer.remove();
  else clearTimeout(timer);
}
