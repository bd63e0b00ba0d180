import type { PlatformBlock } from '../core/config/platformBlocks';
import type { PlatformName } from '../core/config/platforms';
import { once } from '../core/once';
import { TIMED_OUT, withTimeLimit } from '../core/time/withTimeLimit';
import { FullscreenControlButton } from '../hud/controlButtons';
import { quarvel } from '../quarvel';
import {
  type InviteOptions,
  type OnResult,
  type RequestOptions,
  type ShareData,
  Social,
  type SocialUser,
} from '../social/Social';
import { SocialManager } from '../social/SocialManager';
import { describeError } from './describeError';
import { isTester } from './isTester';
import { loadScript } from './loadScript';

/** Pause between two dialogs of the portal, in milliseconds. */
const PAUSE = 500;

/**
 * Base of web portals that host the game and identify the player by an SDK. The game starts whatever the SDK does: when
 * it is missing, fails or never answers, the player counts as not logged in.
 */
export abstract class Portal extends Social {
  /** The build's settings for this portal. */
  protected readonly section: PlatformBlock;
  /** How long to wait for the answer of a loaded SDK, in milliseconds. */
  protected readonly timeLimit: number = 90_000;
  /** True when the SDK works and has identified the player. */
  protected isConnected = false;
  /** True where the page's URL identifies the player. They are then logged in even if the SDK fails. */
  protected readonly isNamedByUrl: boolean = false;
  /** The player, on portals that return the record at the start. */
  protected user?: SocialUser;

  constructor(name: PlatformName) {
    super();
    this.section = quarvel.config.sections?.[name] ?? {};
  }

  /** Starts the SDK and identifies the player. Rejects when that fails. */
  protected abstract connect(): Promise<void>;

  /** URL of the SDK's script; undefined where the portal's page includes it. */
  protected getSdkAddress(): string | undefined {
    return this.section.sdk;
  }

  protected override async init(done: () => void): Promise<void> {
    // Where the URL identifies the player, the stream also shows why an SDK fails.
    this.streamTesterConsole();
    try {
      const address = this.getSdkAddress();
      if (address) await loadScript(address);
      await withTimeLimit(this.connect(), this.timeLimit);
      this.isConnected = true;
      this.streamTesterConsole();
    } catch (error) {
      console.log(`Failed initialize sdk of ${this.getCode()}`, error instanceof Error ? error.message : error);
      quarvel.eventLogger.logEvent(error === TIMED_OUT ? 'fakefb_by_timeout' : 'fakefb_by_script_error');
    }
    done();
  }

  override isLoggedIn(): boolean {
    return this.isConnected || (this.isNamedByUrl && this.isInitialized() && Boolean(this.getUserID()));
  }

  /** Without the SDK no login dialog can open. */
  override getCodes(): string[] {
    return this.isConnected || !this.isInitialized() ? super.getCodes() : [];
  }

  override getUserID(): string | undefined {
    return this.user?.id;
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    if (this.user) callback(this.user);
    else super.aboutMe(callback);
  }

  protected isTester(): boolean {
    return isTester(this.section, this);
  }

  /** Streams a tester's console to our server, so that their problems can be traced. */
  private streamTesterConsole(): void {
    if (!this.isTester()) return;
    quarvel.consoleStreamPermanent = true;
    quarvel.consoleStream.enable();
  }

  /** The portal's page needs a login itself, so there is no dialog to open. */
  override login(onSuccess: () => void, onFailure?: () => void): void {
    if (this.isLoggedIn()) {
      onSuccess();
      return;
    }
    SocialManager.onFailedLogin();
    onFailure?.();
  }

  /** Sends the requests one by one, because a portal shows one dialog at a time. */
  override request({ to, ...options }: RequestOptions, onResult: OnResult): void {
    const sent: string[] = [];
    const ask = ([id, ...others]: string[]) => {
      if (id === undefined) {
        onResult(this.areEnough(sent.length, to.length) ? Social.CODE_SUCCEED : Social.CODE_CANCELLED, sent);
        return;
      }
      this.requestToOne(id, options, (code) => {
        if (code === Social.CODE_SUCCEED) sent.push(id);
        // Without the SDK, all others would fail too, each with a notice.
        if (others.length > 0 && this.isConnected) setTimeout(() => ask(others), PAUSE);
        else ask([]);
      });
    };
    ask(to);
  }

  protected requestToOne(_id: string, _options: InviteOptions, onResult: OnResult): void {
    onResult(Social.CODE_FAILED);
  }

  override inviteFriends(_options: InviteOptions, onResult: OnResult): void {
    onResult(Social.CODE_FAILED);
  }

  override shareDialog(_data: ShareData, onResult: OnResult): void {
    onResult(Social.CODE_FAILED);
  }

  /** True when a request that reached only some of the friends counts as sent. */
  protected areEnough(sent: number, _asked: number): boolean {
    return sent > 0;
  }

  /** Passes the outcome of a promise to a callback: the result code, and the answer or the reason of the failure. */
  protected answer(onResult: OnResult, asked: Promise<unknown>, failure = Social.CODE_FAILED): void {
    asked.then(
      (answer) => onResult(Social.CODE_SUCCEED, answer),
      (error) => {
        console.log(`${this.getCode()}: a request failed`, describeError(error));
        onResult(failure, error);
      },
    );
  }

  /** Like `answer`, but a failure has no second argument: callers expect friends there. */
  protected answerWithFriends(
    onResult: OnResult<SocialUser[]>,
    friends: Promise<SocialUser[]>,
    failure = Social.CODE_FAILED,
  ): void {
    const onAnswer = (code: number, answer: unknown) =>
      onResult(code, code === Social.CODE_SUCCEED ? (answer as SocialUser[]) : undefined);
    this.answer(onAnswer, friends, failure);
  }

  /**
   * Opens a dialog of the portal. Leaves full screen first, which would hide the dialog. Only the first call of `done`
   * counts, because some SDKs report a result twice.
   */
  protected openDialog(onResult: OnResult, open: (done: OnResult) => void): void {
    const done = once(onResult);
    if ((this.isNamedByUrl && !this.isConnected) || !this.isLoggedIn()) {
      // Players who are logged in by the URL alone would see nothing happen.
      if (this.isLoggedIn()) SocialManager.onFailedLogin();
      done(Social.CODE_FAILED);
      return;
    }
    FullscreenControlButton.exitFullscreen(() => {
      try {
        open(done);
      } catch (error) {
        console.log(`${this.getCode()}: opening a dialog failed`, error);
        done(Social.CODE_FAILED);
      }
    });
  }
}
