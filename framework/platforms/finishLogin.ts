import { type ResultCode, Social } from '../social/Social';
import { SocialManager } from '../social/SocialManager';

/** Handles the result of a login dialog, then calls the caller's callback. */
export function finishLogin(code: ResultCode, onSuccess: () => void, onFailure?: () => void): void {
  if (code === Social.CODE_SUCCEED) {
    SocialManager.onLogin();
    onSuccess();
  } else {
    SocialManager.onFailedLogin();
    onFailure?.();
  }
}
