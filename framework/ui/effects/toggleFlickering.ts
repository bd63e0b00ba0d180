import { type Node, type Scheduled, scheduler, setEffect } from '../../../engine';

export interface FlickerOptions {
  flickSpeed?: number;
  /** Delay in seconds. */
  flickPause?: number;
  /** Fractions of red, green and blue that are added at the maximum. */
  color?: readonly [number, number, number];
}

const running = new WeakMap<Node, Scheduled>();

/** Starts flickering, or stops it on the next call. It doesn't belong to the node's actions, so they can be stopped. */
export function toggleFlickering(node: Node, options: FlickerOptions = {}): void {
  const { flickSpeed = 2, flickPause = 0.2, color = [0.35, 0.35, 0.35] } = options;
  const glow = running.get(node);
  if (glow) {
    glow.cancel();
    running.delete(node);
    setEffect(node, undefined);
    return;
  }
  const effect = { sineTime: 0, flickColor: color };
  let time = -flickPause;
  const task = scheduler.schedule((seconds) => {
    time += seconds;
    effect.sineTime = Math.abs(Math.sin(Math.max(0, time) * flickSpeed));
    setEffect(node, 'flicker', effect);
  });
  running.set(node, task);
  node.registerCleanupCallback(() => task.cancel());
}
