import type { ResultCode, Social } from '../../social/Social';

/** An account managed by the phone's app, which calls these methods of the current adapter. */
export interface PhoneAccount extends Social {
  onInit(...answer: unknown[]): void;
  onLogin(code: ResultCode, ...answer: unknown[]): void;
}
