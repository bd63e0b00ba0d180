import type { PlatformBlock } from '../core/config/platformBlocks';
import type { PlatformName } from '../core/config/platforms';
import { loadSdk } from '../core/platform/loadSdk';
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

const SILENCE = new Error('Its kit says nothing');
/** Between two windows of the portal. */
const PAUSE = 500;

/**
 * A web page that hosts the game, and knows its player from a kit of its own. Whatever that kit does, the game begins:
 * when it is missing, breaks or says nothing, the player isn't logged in for this visit.
 */
export abstract class Portal extends Social {
  /** What the build says of the portal. */
  protected readonly section: PlatformBlock;
  /** How long the game waits for a kit that has come but says nothing. */
  protected readonly patience: number = 90_000;
  /** The kit works, and has told who plays. */
  protected isConnected = false;
  /** Who plays, where the kit has told it at the start. */
  protected user?: SocialUser;

  constructor(name: PlatformName) {
    super();
    this.section = quarvel.config.sections?.[name] ?? {};
  }

  /** Learns from the kit who plays. Whatever it throws means that nobody can be known. */
  protected abstract connect(): Promise<void>;

  /** Where the kit is; nowhere when the portal brings it into the page itself. */
  protected getKitAddress(): string | undefined {
    return this.section.sdk;
  }

  protected override async init(done: () => void): Promise<void> {
    try {
      const address = this.getKitAddress();
      if (address) await loadKit(address);
      await withPatience(this.connect(), this.patience);
      this.isConnected = true;
      if (this.isTester()) this.showConsole();
    } catch (error) {
      console.log('The portal knows nobody', error instanceof Error ? error.message : '');
      quarvel.eventLogger.logEvent(error === SILENCE ? 'fakefb_by_timeout' : 'fakefb_by_script_error');
    }
    done();
  }

  override isLoggedIn(): boolean {
    return this.isConnected;
  }

  override getUserID(): string | undefined {
    return this.user?.id;
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    if (this.user) callback(this.user);
    else super.aboutMe(callback);
  }

  protected isTester(): boolean {
    return this.section.testers?.includes(this.getUserID() ?? '') ?? false;
  }

  /** We read everything that the game says to a tester. */
  private showConsole(): void {
    quarvel.consoleStreamPermanent = true;
    quarvel.consoleStream.enable();
  }

  /** Whoever opens the portal's page is logged in there. */
  override login(onSuccess: () => void, onFailure?: () => void): void {
    if (this.isLoggedIn()) {
      onSuccess();
      return;
    }
    SocialManager.onFailedLogin();
    onFailure?.();
  }

  /** Asks friends one by one, as a portal shows one window at a time. */
  override request({ to, ...options }: RequestOptions, onResult: OnResult): void {
    const sent: string[] = [];
    const ask = ([id, ...others]: string[]) => {
      if (id === undefined) {
        onResult(this.areEnough(sent.length, to.length) ? Social.CODE_SUCCEED : Social.CODE_CANCELLED, sent);
        return;
      }
      this.requestToOne(id, options, (code) => {
        if (code === Social.CODE_SUCCEED) sent.push(id);
        if (others.length > 0) setTimeout(() => ask(others), PAUSE);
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

  /** Whether a request that reached only some friends counts. */
  protected areEnough(sent: number, _asked: number): boolean {
    return sent > 0;
  }

  /** Tells how something ended that the portal was asked. */
  protected answer<T>(onResult: OnResult<T>, asked: Promise<T>, failure = Social.CODE_FAILED): void {
    asked.then(
      (answer) => onResult(Social.CODE_SUCCEED, answer),
      () => onResult(failure),
    );
  }

  /** Opens a window of the portal. It would lie behind a page that fills the screen: the page gives that up first. */
  protected openDialog(onResult: OnResult, open: () => void): void {
    if (this.isLoggedIn()) FullscreenControlButton.exitFullscreen(open);
    else onResult(Social.CODE_FAILED);
  }
}

function loadKit(address: string): Promise<void> {
  return new Promise((onSuccess, reject) =>
    loadSdk(address, { onSuccess, onFailure: () => reject(new Error('Its kit does not come')) }),
  );
}

function withPatience(answer: Promise<void>, patience: number): Promise<void> {
  return new Promise((resolve, reject) => {
    const timeout = setTimeout(() => reject(SILENCE), patience);
    answer.then(resolve, reject).finally(() => clearTimeout(timeout));
  });
}
