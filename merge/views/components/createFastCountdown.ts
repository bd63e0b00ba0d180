import { noop } from '../../../framework/core/noop';

const STEP = 50;

interface FastCountdown {
  /** Time at the start, and the time by which it runs down, in milliseconds. */
  timeLeft: number;
  amount: number;
  /** Duration of the animation in milliseconds. */
  duration: number;
  /** Called once at the end, even if the view is gone. */
  onFinish?: () => void;
}

/** Creates a countdown that runs off saved time within a short animation. */
export function createFastCountdown({ timeLeft, amount, duration, onFinish = noop }: FastCountdown) {
  let left = timeLeft;
  let steps = duration / STEP;
  const decrement = amount / steps;
  const interval = setInterval(() => {
    if (steps <= 0) {
      clearInterval(interval);
      onFinish();
      return;
    }
    left = Math.max(0, left - decrement);
    steps--;
    countdown.onSecond(left);
  }, STEP);
  const countdown = {
    onSecond: noop as (left: number) => void,
    getTimeLeft: () => left,
    /** Called when the game stops. */
    stop: () => clearInterval(interval),
    /** Called when the view is removed. `onFinish` still follows. */
    remove: () => {
      countdown.onSecond = noop;
    },
  };
  return countdown;
}
