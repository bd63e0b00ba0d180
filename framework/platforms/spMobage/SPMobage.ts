import { noop } from '../../core/noop';
import { parseInterval } from '../../core/time/parseInterval';
import { quarvel } from '../../quarvel';
import { ResourceProcessor } from '../../resources/ResourceProcessor';
import { type InviteOptions, type OnResult, Social, type SocialUser } from '../../social/Social';
import { describeError } from '../describeError';
import { Mobage, proxyAvatar } from '../mobage/Mobage';
import { MobageClient } from './MobageClient';
import { askMobage, getMobageSdk, type MobagePerson } from './MobageSdk';

const CHECK_STATUS_INTERVAL = parseInterval('10 minutes');
const LOADING_CHECK_MS = 300;

/** The player's status before they have connected the game to their Mobage account. */
export interface Connection {
  /** True when they are logged in to Mobage, and only have to allow the game. */
  isLoggedIn: boolean;
  /** Opens Mobage's dialog; calls back after the player has agreed. */
  connect(options: object, onConnected: () => void): void;
}

/** Mobage's mobile site. Players who haven't connected the game to their account see a start screen first. */
export class SPMobage extends Mobage {
  override readonly frameHeight = undefined;
  /** Set by the views. */
  showStartScreen: (connection: Connection) => void = noop;
  /** Set by the views: shows the portal's links below the game. */
  showFooter: () => void = noop;
  readonly clientData = new MobageClient(this.section.appId);
  private isChecking = false;
  /** Set while the player hasn't connected the game to their account. */
  private stranger?: { login?: boolean };
  private readonly sdkIsReady = new Promise((resolve) => addEventListener('mobageReady', resolve, true));

  protected override getSdkAddress(): string | undefined {
    return this.section.sdk;
  }

  protected override init(done: () => void): Promise<void> {
    return super.init(() => {
      const { stranger } = this;
      if (stranger) whenGameLoaded(() => this.askToConnect(stranger, done));
      else done();
    });
  }

  protected override async connect(): Promise<void> {
    await this.sdkIsReady;
    const { clientId, redirectUrl: redirectUri } = this.clientData;
    getMobageSdk().init({ clientId, redirectUri });
    this.showFooter();
    await this.checkStatus().then(
      () => this.loadPlayer(),
      (stranger) => {
        if (stranger instanceof Error) throw stranger;
        this.stranger = Object(stranger);
      },
    );
    setInterval(() => this.periodicCheck(), CHECK_STATUS_INTERVAL);
  }

  /** Checks that the player still allows the game, and fetches a new code. */
  private async checkStatus(): Promise<void> {
    const { state } = this.clientData;
    const status = await askMobage<{ code: string }>((callback) =>
      getMobageSdk().oauth.getConnectedStatus({ state }, callback),
    );
    this.clientData.code = status.code;
  }

  /** Renews the token during play. */
  private periodicCheck(): void {
    if (this.isChecking || this.stranger) return;
    this.isChecking = true;
    const check = this.checkStatus().then(() => this.clientData.checkAccessToken(), noop);
    check.finally(() => {
      this.isChecking = false;
    });
  }

  private askToConnect({ login: isLoggedIn = false }: { login?: boolean }, done: () => void): void {
    const { state } = this.clientData;
    this.showStartScreen({
      isLoggedIn,
      connect: (options, onConnected) => {
        const onAnswer = ({ code }: { code: string }) => {
          this.clientData.code = code;
          this.stranger = undefined;
          this.clientData.checkAccessToken();
          onConnected();
          return this.loadPlayer()
            .catch((error) => console.log('Mobage: the player could not be loaded', describeError(error)))
            .then(done);
        };
        askMobage<{ code: string }>((callback) => getMobageSdk().oauth.connect({ ...options, state }, callback)).then(
          onAnswer,
          () => console.log('Mobage: the player refused to connect'),
        );
      },
    });
  }

  private async loadPlayer(): Promise<void> {
    const [player] = await askPeople('@self', ['id', 'displayName', 'thumbnailUrl']);
    this.user = player && formatUserData(player);
  }

  override isLoggedIn(): boolean {
    return super.isLoggedIn() && Boolean(this.user);
  }

  protected override async loadFriends(hasApp: boolean): Promise<SocialUser[]> {
    const people = await askPeople('@friends', ['id', 'displayName', 'thumbnailUrl', 'hasApp']);
    return people.filter((person) => Boolean(person.hasApp) === hasApp).map(formatUserData);
  }

  override inviteFriends(_options: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) =>
      getMobageSdk().ui.open('invitation', {}, (error, answer) => {
        if (error) done(Social.CODE_CANCELLED, error);
        else if (answer?.response.result?.channel === 'mobage') done(Social.CODE_SUCCEED);
      }),
    );
  }

  /** The mobile SDK has no dialogs for requests and posts: report success. */
  override request(_options: unknown, onResult: OnResult): void {
    this.openDialog(onResult, (done) => done(Social.CODE_SUCCEED));
  }

  override shareDialog(_data: unknown, onResult: OnResult): void {
    this.openDialog(onResult, (done) => done(Social.CODE_SUCCEED));
  }

  override sendActivity(): void {}
}

/** Calls back once the first scene's bundles are loaded: until then, the player sees the progress of the loading. */
function whenGameLoaded(callback: () => void): void {
  const names = ResourceProcessor.calcProbablyNeed();
  const timer = setInterval(() => {
    // The opened game may have released some of the bundles already.
    if (!quarvel.allInitialized && !quarvel.bundleLoader.allLoaded(names)) return;
    clearInterval(timer);
    callback();
  }, LOADING_CHECK_MS);
}

const askPeople = (group: string, fields: string[]) =>
  askMobage<MobagePerson[] | MobagePerson>((callback) =>
    getMobageSdk().api.people.get({ id: '@me', group, fields }, callback),
  ).then((people) => [people].flat());

function formatUserData({ id, displayName: name, thumbnailUrl = '' }: MobagePerson): SocialUser {
  const url = proxyAvatar(thumbnailUrl, 'img_u', '/proxy/sp');
  return { id, name, first_name: name, picture: { data: { url } } };
}
