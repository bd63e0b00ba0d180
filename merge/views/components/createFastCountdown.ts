import { noop } from '../../../framework/core/noop';

const STEP = 50;

interface FastCountdown {
  /** What the clock shows at the start, and how much of it goes, in milliseconds. */
  timeLeft: number;
  amount: number;
  /** How long the player watches it go. */
  duration: number;
  /** Runs once, whether somebody still watches or not. */
  onFinish?: () => void;
}

/** A countdown that lets saved time run off the clock before the player's eyes. */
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
    /** The game stops. */
    stop: () => clearInterval(interval),
    /** Nobody watches any more. */
    remove: () => {
      countdown.onSecond = noop;
    },
  };
  return countdown;
}
