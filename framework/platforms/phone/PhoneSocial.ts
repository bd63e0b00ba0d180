import { noop } from '../../core/noop';
import { once } from '../../core/once';
import { waitNoMore } from '../../core/time/waitNoMore';
import { type InviteOptions, type OnResult, type ResultCode, Social } from '../../social/Social';
import { finishLogin } from '../finishLogin';
import type { PhoneAccount } from './PhoneAccount';
import { ShareSheet } from './ShareSheet';

/** Longest wait for the app to identify the player, in milliseconds. */
const PATIENCE = 20_000;

/** Base of the accounts that the phone's app manages. The app answers by calling `onInit` and similar methods. */
export abstract class PhoneSocial extends Social implements PhoneAccount {
  override nativeInviteFriends = true;
  private readonly shareSheet = new ShareSheet();
  private whenReady: () => void = noop;
  private whenLoggedIn: (code: ResultCode) => void = noop;

  /** Asks the app for the player's account. Returns false when the call failed, and no answer will follow. */
  protected abstract askWhoPlays(): boolean;

  /** Opens the app's login. Returns false when the call failed, and no answer will follow. */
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
