import { EventEmitter } from '../../../framework/core/EventEmitter';
import { noop } from '../../../framework/core/noop';

/** Gives no hints. */
export class QuietAdvice extends EventEmitter {
  boo = noop;
  startHint = noop;
  startHintOnce = noop;
  stopHint = noop;
  clear = noop;

  setLogic(_type: string, _step: object): void {}
}
