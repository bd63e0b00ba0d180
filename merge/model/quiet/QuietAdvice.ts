import { EventEmitter } from '../../../framework/core/EventEmitter';
import { noop } from '../../../framework/core/noop';

/** Gives no hints. */
export class QuietAdvice extends EventEmitter {
  boo = noop;
  startHint = noop;
  stopHint = noop;
  setLogic = noop;
  clear = noop;
}
