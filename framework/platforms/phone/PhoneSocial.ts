import { noop } from '../../core/noop';
import { once } from '../../core/once';
import { waitNoMore } from '../../core/time/waitNoMore';
import { type InviteOptions, type OnResult, type ResultCode, Social } from '../../social/Social';
import { finishLogin } from '../finishLogin';
import type { PhoneAccount } from './PhoneAccount';
import { ShareSheet } from './ShareSheet';

/** How long the game waits for an app that doesn't say who plays. */
const PATIENCE = 20_000;

/** An account that the phone's app knows the player by. The app answers by calls of `onInit` and its kin. */
export abstract class PhoneSocial extends Social implements PhoneAccount {
  override nativeInviteFriends = true;
  private readonly shareSheet = new ShareSheet();
  private whenReady: () => void = noop;
  private whenLoggedIn: (code: ResultCode) => void = noop;

  /** Asks the app who plays. False when that went wrong, and no answer will come. */
  protected abstract askWhoPlays(): boolean;

  /** Asks the app to log the player in. False as above. */
  protected abstract askForLogin(): boolean;

  protected override init(done: () => void): void {
    this.whenReady = waitNoMore(PATIENCE, done);
    if (!this.askWhoPlays()) this.whenReady();
  }

  onInit(..._answer: unknown[]): void {
    this.whenReady();
  }

  override login(onSuccess: () => void, onFailure?: () => void): void {
    this.whenLoggedIn = once((code: ResultCode) => finishLogin(code, onSuccess, onFailure));
    if (!this.askForLogin()) this.whenLoggedIn(Social.CODE_FAILED);
  }

  onLogin(code: ResultCode, ..._answer: unknown[]): void {
    this.whenLoggedIn(code);
  }

  override inviteFriends(options: InviteOptions, callback: OnResult): void {
    this.shareSheet.open(options, callback);
  }

  onInviteFriends(code: ResultCode): void {
    this.shareSheet.finish(code);
  }
}
