import { CountDown } from './CountDown';

export type Timer = ReturnType<typeof setTimeout> | number | CountDown;

/** Cancels a timer, countdown or long timeout. */
export function cancelTimer(timer: Timer | undefined): void {
  if (timer instanceof CountDown) timer.remove();
  else clearTimeout(timer);
}
