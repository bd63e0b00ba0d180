import type { ResultCode, Social } from '../../social/Social';

/** An account that the phone's app knows the player by. The app answers by calls of the running adapter. */
export interface PhoneAccount extends Social {
  onInit(...answer: unknown[]): void;
  onLogin(code: ResultCode, ...answer: unknown[]): void;
}
