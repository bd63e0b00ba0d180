import { call, delay, type Node, type Point, sequence } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';

export const shakeStyle = styleTable('Shake', { dx: 1, dy: 1 });

/** Offsets and rotation in degrees of each step. */
const jolts = [
  [2, 1, 0],
  [-1, -2, -1],
  [-3, 0, 1],
  [0, 2, 0],
  [1, -1, 1],
  [0, 0, 0],
] as const;
const joltTime = 0.05;

export interface ShakeOptions {
  /** Delay in milliseconds. */
  delay?: number;
  power?: number;
  /** Duration of the phone's vibration in milliseconds; 0 for none. */
  vibro?: number;
  strength?: { dx: number; dy: number };
  /** The position at rest; the current one by default. */
  base?: Point & { rotation?: number };
}

/** Shakes a node and vibrates the phone. */
export function shake(node: Node, options: ShakeOptions = {}): void {
  const { power = 1, vibro = 500, strength = shakeStyle } = options;
  const base = { rotation: node.rotation, ...node.getPosition(), ...options.base };
  node.stopAllActions();
  const tremble = () => {
    if (vibro > 0 && quarvel.settings.vibro) navigator.vibrate?.(vibro);
  };
  const steps = jolts.flatMap(([x, y, turn]) => [
    call(() => {
      node.setPosition(base.x + x * strength.dx * power, base.y + y * strength.dy * power);
      node.rotation = base.rotation + turn;
    }),
    delay(joltTime),
  ]);
  node.runAction(sequence(delay((options.delay ?? 0) / 1000), call(tremble), ...steps));
}
