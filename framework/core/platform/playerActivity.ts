import { parseInterval } from '../time/parseInterval';

/** A player who hasn't touched the game for so long may be playing on another device. */
const PAUSE = parseInterval('10 seconds');

/**
 * Knows whether the player is playing. An idle game changes only by itself, which must not make this copy of the progress
 * look newer than the server's.
 */
class PlayerActivity {
  isPlaying = false;
  private pause?: ReturnType<typeof setTimeout>;

  /** Call it when the player touches the game, or has done something for it elsewhere, such as in an advert. */
  notePlaying(): void {
    this.isPlaying = true;
    clearTimeout(this.pause);
    this.pause = setTimeout(() => {
      this.isPlaying = false;
    }, PAUSE);
  }
}

export const playerActivity = new PlayerActivity();
