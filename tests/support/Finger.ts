import type { CDPSession, Page } from 'playwright-core';

export interface Place {
  x: number;
  y: number;
}

/** Touch events for each straight part of a slide. */
const STEPS = 5;

/** Sends real touch events to a page, in its pixels. */
export class Finger {
  private session?: Promise<CDPSession>;

  constructor(private readonly page: Page) {}

  async tap(place: Place): Promise<void> {
    await this.press(place);
    await this.lift();
  }

  /** Sends both taps at once: waiting for the answer to the first would part them on a busy machine. */
  async doubleTap(place: Place): Promise<void> {
    await Promise.all([this.press(place), this.lift(), this.press(place), this.lift()]);
  }

  /** Puts one more finger down. Name the fingers that already rest first. */
  async press(...places: Place[]): Promise<void> {
    await this.send('touchStart', ...places);
  }

  /** Slides through all places, with a frame after each event. */
  async slide(from: Place, ...places: Place[]): Promise<void> {
    let start = from;
    for (const end of places) {
      for (let step = 1; step <= STEPS; step++) {
        const at = (axis: 'x' | 'y') => start[axis] + ((end[axis] - start[axis]) * step) / STEPS;
        await this.send('touchMove', { x: at('x'), y: at('y') });
        await this.page.evaluate(() => new Promise(requestAnimationFrame));
      }
      start = end;
    }
  }

  /** Moves two fingers, one on each side of a place, from a distance of `from` pixels to `to` pixels. */
  async pinch({ x, y }: Place, from: number, to: number): Promise<void> {
    const fingersAt = (way: number) => [-way, way].map((dx) => ({ x: x + dx, y }));
    await this.send('touchStart', ...fingersAt(from));
    for (let step = 1; step <= STEPS; step++) {
      await this.send('touchMove', ...fingersAt(from + ((to - from) * step) / STEPS));
      await this.page.evaluate(() => new Promise(requestAnimationFrame));
    }
    await this.lift();
  }

  /** Rests a finger on a place while another one moves. */
  async spread(rest: Place, from: Place, to: Place): Promise<void> {
    await this.press(rest);
    await this.press(rest, from);
    await this.send('touchMove', rest, to);
    await this.lift();
  }

  async lift(): Promise<void> {
    await this.send('touchEnd');
  }

  private async send(type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Place[]): Promise<void> {
    this.session ??= this.page.context().newCDPSession(this.page);
    await (await this.session).send('Input.dispatchTouchEvent', { type, touchPoints });
  }
}
