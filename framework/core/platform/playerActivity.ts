import { parseInterval } from '../time/parseInterval';

/** A player who hasn't touched the game for so long may be playing on another device. */
const PAUSE = parseInterval('10 seconds');

/**
 * Knows whether the player is playing. An idle game changes only by itself, which must not make this copy of the
 * progress look newer than the server's.
 */
class PlayerActivity {
  isPlaying = false;
  private pause?: ReturnType<typeof setTimeout>;

  /** Call it at each touch, and when something ends that the player has only watched, such as an advert or a battle. */
  notePlaying(): void {
    this.isPlaying = true;
    clearTimeout(this.pause);
    this.pause = setTimeout(() => {
      this.isPlaying = false;
    }, PAUSE);
  }

  /** Runs something that the game does by itself: its saves aren't the player's moves. */
  ignore<Result>(run: () => Result): Result {
    const { isPlaying } = this;
    this.isPlaying = false;
    try {
      return run();
    } finally {
      this.isPlaying = isPlaying;
    }
  }
}

export const playerActivity = new PlayerActivity();
