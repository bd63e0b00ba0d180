import { type ResultCode, Social } from '../social/Social';
import { SocialManager } from '../social/SocialManager';

/** The player has answered his platform's question: the game acts on it, and then whoever wanted him to log in. */
export function finishLogin(code: ResultCode, onSuccess: () => void, onFailure?: () => void): void {
  if (code === Social.CODE_SUCCEED) {
    SocialManager.onLogin();
    onSuccess();
  } else {
    SocialManager.onFailedLogin();
    onFailure?.();
  }
}
