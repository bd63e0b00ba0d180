import { call, delay, jumpBy, type Node, removeSelf, scaleTo, sequence, spawn } from '../../../engine';
import { playOnce } from '../../../framework/ui/spine/playOnce';

const HEIGHT = 46;
const jump = (seconds: number) => jumpBy(seconds, { x: 0, y: 0, height: HEIGHT });

/** Makes a worker appear with a jump, after `wait` seconds; `onLand` is called when it can start working. */
export function hopIn(worker: Node, wait: number, onLand: () => void): void {
  const { scaleX, scaleY } = worker;
  worker.setScale(0);
  const start = call(() => raiseDust(worker));
  worker.runAction(sequence(delay(wait), start, spawn(jump(0.3), scaleTo(0.2, scaleX, scaleY)), call(onLand)));
}

/** Makes a worker disappear with a jump. */
export function hopAway(worker: Node): void {
  worker.stopAllActions();
  raiseDust(worker);
  worker.runAction(sequence(spawn(jump(0.25), sequence(delay(0.1), scaleTo(0.15, 0))), removeSelf()));
}

function raiseDust({ parent, x, y, height, zOrder }: Node): void {
  if (parent) playOnce(parent, '@mineable#json#worker_dust_json', { x, y: y - height / 2, zOrder });
}
