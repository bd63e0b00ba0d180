import { noop } from '../../../framework/core/noop';
import { QuietPart } from './QuietPart';

/** A lottery of energy that is never drawn. */
export class QuietLottery extends QuietPart {
  /** The energy counter shows whether a ticket waits. */
  onLotteryStatusChanged: () => void = noop;

  isReady(): boolean {
    return false;
  }
}
