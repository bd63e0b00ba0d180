import { Messages } from '../../core/Messages';
import { FullscreenControlButton } from '../../hud/controlButtons';
import { quarvel } from '../../quarvel';
import {
  type ApiCall,
  type InviteOptions,
  type OnResult,
  type RequestOptions,
  type ShareData,
  Social,
} from '../../social/Social';
import { finishLogin } from '../finishLogin';
import { BaseFB } from './BaseFB';
import { FacebookAgent } from './FacebookAgent';

/** Facebook on the web: embedded in its page, or on a page of our own. */
export class Html5 extends BaseFB {
  override loginPlacement = true;
  /** Set once the SDK has started. */
  agent?: FacebookAgent;
  /** The SDK calls `fbAsyncInit` when it is ready, before or after its script's `load` event. */
  private readonly sdkIsReady = new Promise((resolve) => Object.assign(globalThis, { fbAsyncInit: resolve }));

  constructor() {
    super();
    console.log('Choosing html5-facebook');
  }

  protected override async connect(): Promise<void> {
    await this.sdkIsReady;
    const agent = new FacebookAgent();
    await agent.start(this.section.appId);
    this.agent = agent;
    quarvel.eventLogger.logEvent('facebook_inited');
  }

  override isLoggedIn(): boolean {
    return this.isConnected && this.agent!.isLoggedIn();
  }

  override getUserID(): string | undefined {
    return this.agent?.getUserID();
  }

  override getAccessToken(): string | undefined {
    return this.agent?.getAccessToken();
  }

  override login(onSuccess: () => void, onFailure?: () => void): void {
    if (!this.isInitialized()) {
      quarvel.notification.create('messages:SocialManager.Initialization');
      onFailure?.();
      return;
    }
    const onResult: OnResult = (code) => finishLogin(code, onSuccess, onFailure);
    const { agent } = this;
    if (this.isConnected) FullscreenControlButton.exitFullscreen(() => agent!.login(this.permissions, onResult));
    else onResult(Social.CODE_FAILED);
  }

  override inviteFriends({ title, message }: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => this.agent!.appRequest({ title, message }, done));
  }

  override request({ to, title, message }: RequestOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => this.agent!.appRequest({ title, message, to: to.join(',') }, done));
  }

  override shareDialog(data: ShareData, onResult: OnResult): void {
    const title = Messages.get(quarvel.config.title ?? '');
    const link = this.getShareDialogLink(data);
    console.log('share link', link);
    this.openDialog(onResult, (done) => this.agent!.dialog({ dialog: 'feedDialog', link, title }, done));
  }

  protected override callApi({ path, method = 'get', parameters }: ApiCall, onResult: OnResult): void {
    if (this.isLoggedIn()) this.agent!.api(path, method, parameters, onResult);
    else {
      console.log('Not logged in!');
      onResult(Social.CODE_CANCELLED);
    }
  }

  override logEvent(name: string, parameters: Record<string, unknown> = {}): void {
    const amount = Number(parameters.amount);
    this.agent?.logEvent(name, amount > 1 ? amount : 0, parameters);
  }
}
