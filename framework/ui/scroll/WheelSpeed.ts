interface Limits {
  mouseWheelAcceleration: number;
  mouseWheelMinSpeed: number;
  mouseWheelMaxSpeed: number;
}

/** Smallest wheel value of a mouse. Touch pads send smaller steps. */
export const NOTCH = 65;

/** Converts wheel steps into a speed, which increases while the wheel turns. */
export class WheelSpeed {
  private speed = 0;
  private lastTime = Number.NEGATIVE_INFINITY;
  private small = { value: 0, time: 0 };

  constructor(
    private readonly limits: Limits,
    private readonly now = () => performance.now(),
  ) {}

  /** Returns the new speed, or undefined for a step that is ignored. */
  roll(value: number): number | undefined {
    const now = this.now();
    const step = this.gather(value, now);
    const sinceLast = now - this.lastTime;
    if (!step || sinceLast < 100) return undefined;
    if (sinceLast > 500 || Math.sign(step) !== Math.sign(this.speed)) this.speed = 0;
    if (Math.abs(step) < NOTCH && sinceLast < 2000) return undefined;
    const { mouseWheelAcceleration, mouseWheelMinSpeed, mouseWheelMaxSpeed } = this.limits;
    const speed = Math.abs(this.speed + mouseWheelAcceleration * Math.sign(step));
    this.speed = Math.min(mouseWheelMaxSpeed, Math.max(mouseWheelMinSpeed, speed)) * Math.sign(step);
    this.lastTime = now;
    return this.speed;
  }

  /** Adds up the small steps of a touch pad, so that it scrolls as evenly as a wheel. */
  private gather(value: number, now: number): number {
    if (Math.abs(value) >= NOTCH) return value;
    const { small } = this;
    const goesOn = now - small.time < 200 && Math.sign(small.value) === Math.sign(value);
    small.value = goesOn ? small.value + value : value;
    small.time = now;
    if (Math.abs(small.value) < NOTCH) return value;
    const notch = small.value;
    small.value = 0;
    return notch;
  }
}
