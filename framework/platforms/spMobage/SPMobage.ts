import { noop } from '../../core/noop';
import { parseInterval } from '../../core/time/parseInterval';
import { type InviteOptions, type OnResult, Social, type SocialUser } from '../../social/Social';
import { Mobage, proxyAvatar } from '../mobage/Mobage';
import { MobageClient } from './MobageClient';
import { askMobage, getMobageKit, type MobagePerson } from './MobageKit';

const CHECK_STATUS_INTERVAL = parseInterval('10 minutes');

/** What the player is asked before he can play. */
export interface Connection {
  /** He is logged in to Mobage already, and has only to let the game know him. */
  isLoggedIn: boolean;
  /** Asks him; calls back when he has agreed. */
  connect(options: object, onConnected: () => void): void;
}

/** Mobage's site for phones. Who hasn't let the game know him yet is asked to before it begins. */
export class SPMobage extends Mobage {
  /** The views put their screen here. */
  showStartScreen: (connection: Connection) => void = noop;
  /** The views put the portal's own links below the game. */
  showFooter: () => void = noop;
  readonly clientData = new MobageClient(this.section.appId);
  private isChecking = false;
  /** What Mobage said of a player who hasn't let the game know him. */
  private stranger?: { login?: boolean };
  private readonly kitIsReady = new Promise((resolve) => addEventListener('mobageReady', resolve, true));

  protected override init(done: () => void): Promise<void> {
    return super.init(() => {
      if (this.stranger) this.askToConnect(this.stranger, done);
      else done();
    });
  }

  protected override async connect(): Promise<void> {
    await this.kitIsReady;
    const { clientId, redirectUrl: redirectUri } = this.clientData;
    getMobageKit().init({ clientId, redirectUri });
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

  /** Asks whether the player still lets the game know him. */
  private async checkStatus(): Promise<void> {
    const { state } = this.clientData;
    const status = await askMobage<{ code: string }>((callback) =>
      getMobageKit().oauth.getConnectedStatus({ state }, callback),
    );
    this.clientData.code = status.code;
  }

  /** Keeps the token good while the player plays. */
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
          return this.loadPlayer().then(done, done);
        };
        askMobage<{ code: string }>((callback) => getMobageKit().oauth.connect({ ...options, state }, callback)).then(
          onAnswer,
          () => console.log('The player isn’t connected'),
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
    this.openDialog(onResult, () =>
      getMobageKit().ui.open('invitation', {}, (error, answer) => {
        if (error) onResult(Social.CODE_CANCELLED);
        else if (answer?.response.result?.channel === 'mobage') onResult(Social.CODE_SUCCEED);
      }),
    );
  }

  /** Phones have no windows for it: whoever asks or tells is none the worse for that. */
  override request(_options: unknown, onResult: OnResult): void {
    this.openDialog(onResult, () => onResult(Social.CODE_SUCCEED));
  }

  override shareDialog(_data: unknown, onResult: OnResult): void {
    this.openDialog(onResult, () => onResult(Social.CODE_SUCCEED));
  }

  override sendActivity(): void {}
}

const askPeople = (group: string, fields: string[]) =>
  askMobage<MobagePerson[] | MobagePerson>((callback) =>
    getMobageKit().api.people.get({ id: '@me', group, fields }, callback),
  ).then((people) => [people].flat());

function formatUserData({ id, displayName: name, thumbnailUrl = '' }: MobagePerson): SocialUser {
  const url = proxyAvatar(thumbnailUrl, 'img_u', '/proxy/sp');
  return { id, name, first_name: name, picture: { data: { url } } };
}
