import { type Action, delay, type Node, repeatForever, sequence, setEffect, timed } from '../../../engine';

export interface FlickerOptions {
  flickSpeed?: number;
  /** Delay in seconds. */
  flickPause?: number;
  /** Fractions of red, green and blue that are added at the maximum. */
  color?: readonly [number, number, number];
}

const running = new WeakMap<Node, Action>();

/** Starts flickering, or stops it on the next call. */
export function toggleFlickering(node: Node, options: FlickerOptions = {}): void {
  const { flickSpeed = 2, flickPause = 0.2, color = [0.35, 0.35, 0.35] } = options;
  const action = running.get(node);
  if (action) {
    running.delete(node);
    node.stopAction(action);
    setEffect(node, undefined);
    return;
  }
  const round = timed(Math.PI / flickSpeed, (share) =>
    setEffect(node, 'flicker', { sineTime: Math.sin(share * Math.PI), flickColor: color }),
  );
  const glow = sequence(delay(flickPause), repeatForever(round));
  running.set(node, glow);
  node.runAction(glow);
}
