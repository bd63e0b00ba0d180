import { type Action, call, hasEffect, type Node, sequence, setEffect, timed } from '../../../engine';
import { noop } from '../../core/noop';

export interface BlurOptions {
  blurLength?: number;
  strength?: number;
  animate?: {
    /** Blurs the whole node increasingly, or moves a blurred area across it. */
    type?: 'fade' | 'curtain';
    reverseCurtain?: boolean;
    time?: number;
    callback?: () => void;
  };
}

interface Blur {
  action: Action;
  finish: () => void;
  isIn: boolean;
}

const blurs = new WeakMap<Node, Blur>();

/** Blurs a node or removes the blur. A running change ends at once. */
export function toggleBlur(node: Node, options: BlurOptions = {}): void {
  const { blurLength = 0.005, strength = 1, animate = {} } = options;
  const { type = 'fade', reverseCurtain, time = 0.2, callback = noop } = animate;
  const curtain = reverseCurtain ? 'blur_curtain_reverse' : 'blur_curtain';
  const name = type === 'fade' ? 'blur_fade' : curtain;
  if (!hasEffect(name)) {
    callback();
    return;
  }
  const former = blurs.get(node);
  if (former) {
    node.stopAction(former.action);
    former.finish();
  }
  const isIn = !former?.isIn;
  let isFinished = false;
  const finish = () => {
    if (isFinished) return;
    isFinished = true;
    if (!isIn) {
      setEffect(node, undefined);
      blurs.delete(node);
    }
    callback();
  };
  const change = timed(time, (fraction) => {
    const depth = isIn ? fraction : 1 - fraction;
    setEffect(node, name, {
      u_blurOffset: blurLength,
      u_blurStrength: type === 'fade' ? strength * depth : strength,
      u_extent: type === 'fade' ? 1 : depth,
    });
  });
  const action = sequence(change, call(finish));
  blurs.set(node, { action, finish, isIn });
  node.runAction(action);
}
