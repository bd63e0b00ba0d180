/** Measures how long a game has been played. */
export class GameTimer {
  constructor(private startTime = Date.now()) {}

  setStartTime(milliseconds: number): void {
    this.startTime = milliseconds;
  }

  getStartTime(): number {
    return this.startTime;
  }

  getTime(): number {
    return Date.now() - this.startTime;
  }
}
