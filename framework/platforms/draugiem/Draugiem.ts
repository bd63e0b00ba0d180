import { throwAsync } from '../../core/errors/throwAsync';
import { Messages } from '../../core/Messages';
import { getRequestParameters } from '../../core/platform/getRequestParameters';
import { ONE_DAY } from '../../core/time/durations';
import { quarvel } from '../../quarvel';
import { createActivityPost } from '../../social/createActivityPost';
import {
  type Activity,
  type ApiCall,
  type InviteOptions,
  type OnResult,
  type ShareData,
  Social,
  type SocialUser,
} from '../../social/Social';
import { Portal } from '../Portal';
import { recallToken, rememberLogin } from './login';

interface DraugiemUser {
  uid: string | number;
  name: string;
  surname: string;
  img?: string;
}

/** Response of the portal's API. */
interface Answer {
  error?: { code?: number };
  apikey?: string;
  uid?: string | number;
  users?: Record<string, DraugiemUser>;
  total?: number;
  status?: string;
}

/** Functions that the SDK adds to the page. Each opens a dialog. */
interface Sdk {
  draugiemSendInvite(message: string, extra: string, callback: (isSent: unknown) => void): void;
  draugiemSendMessage(id: string, title: string, text: string, callback: (isSent: unknown) => void): void;
  draugiemSay(title: string, link: string, linkText: string, text: string, callback: (isSent: unknown) => void): void;
}

const CODE_WAS_USED = 106;
const getSdk = () => globalThis as unknown as Sdk;

/** The Latvian portal Draugiem. The page's URL has a code for a single login, which is exchanged for an API key. */
export class Draugiem extends Portal {
  private accessToken?: string;
  private lastActivitySent = 0;

  constructor() {
    super('draugiem');
  }

  /** Calls the portal's API through the game server. Never log the key, nor a response, which may contain it. */
  protected override callApi({ path: action, parameters }: ApiCall, onResult: OnResult): void {
    const request = { ...parameters, action, ...(this.accessToken && { apikey: this.accessToken }) };
    const onAnswer = (answer: unknown) => {
      const { error, status } = Object(answer) as Answer;
      const isRefused = !answer || error;
      console.log(`Draugiem: ${action}`, JSON.stringify(error) ?? status ?? '');
      onResult(isRefused ? Social.CODE_FAILED : Social.CODE_SUCCEED, answer);
    };
    quarvel.restClient.post('/draugiem', request, onAnswer, () => onResult(Social.CODE_FAILED));
  }

  private ask(action: string, parameters: Record<string, unknown> = {}): Promise<Answer> {
    return new Promise((resolve) => this.api(action, 'post', parameters, (_code, answer) => resolve(Object(answer))));
  }

  protected override async connect(): Promise<void> {
    const { href } = new URL('res/draugiem-callback.html', location.href);
    Object.assign(globalThis, { draugiem_callback_url: href, draugiem_domain: this.section.api });
    if (!getSdk().draugiemSay) throw new Error('the SDK has no draugiemSay');
    const code = getRequestParameters().dr_auth_code;
    const token = recallToken(code);
    this.user = await (token ? this.goOn(token) : this.authorize(code));
  }

  /** Exchanges the code in the page's URL for an API key. */
  private async authorize(code = ''): Promise<SocialUser> {
    const { apikey, users, uid, error } = await this.ask('authorize', { code });
    const savedToken = getRequestParameters(location.hash).saved_token;
    if (error?.code === CODE_WAS_USED && savedToken) return this.goOn(savedToken);
    const user = users?.[uid ?? ''];
    if (!apikey || !user) {
      const message = `draugiem authorize empty result ${JSON.stringify({ error, uid })}`;
      throwAsync(message);
      throw new Error(message);
    }
    this.accessToken = apikey;
    rememberLogin({ code, token: apikey });
    return formatUserData(user);
  }

  /** Continues with a stored key when the page was reloaded, because its code works only once. */
  private async goOn(token: string): Promise<SocialUser> {
    this.accessToken = token;
    const [user] = Object.values((await this.ask('userdata')).users ?? {});
    if (!user) throw new Error('userdata: the stored key was refused');
    return formatUserData(user);
  }

  override getAccessToken(): string {
    return `DRG_${this.accessToken ?? ''}`;
  }

  override listFriends(onResult: OnResult<SocialUser[]>): void {
    this.api('app_friends', (code, answer) => {
      const { total = 0, users = {} } = Object(answer) as Answer;
      const friends = total > 0 ? Object.values(users).map(formatUserData) : [];
      onResult(code, code === Social.CODE_SUCCEED ? friends : undefined);
    });
  }

  /** Posts at most once a day. */
  override sendActivity(kind: number, activity: Activity): void {
    if (Date.now() - this.lastActivitySent < ONE_DAY) return;
    const post = createActivityPost(kind, activity);
    if (!post) return;
    const parameters = { prefix: post.title, text: post.body, link: quarvel.config.deployment };
    this.api('add_activity', 'post', parameters, (_code, answer) => {
      if ((Object(answer) as Answer).status === 'OK') this.lastActivitySent = Date.now();
    });
  }

  // ——— Requests ———

  private get page(): string {
    return this.section.url ?? '';
  }

  override inviteFriends({ message }: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      getSdk().draugiemSendInvite(message, '', (isSent) => done(isSent ? Social.CODE_SUCCEED : Social.CODE_CANCELLED));
    });
  }

  protected override requestToOne(id: string, { title, message }: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      getSdk().draugiemSendMessage(id, title, `${message}\n${this.page}`, reportTo(done));
    });
  }

  override shareDialog({ name = '', description = '' }: ShareData, onResult: OnResult): void {
    const link = Messages.get('PlayNow');
    this.openDialog(onResult, (done) => getSdk().draugiemSay(name, this.page, link, description, reportTo(done)));
  }
}

const reportTo = (done: OnResult) => (isSent: unknown) => done(isSent ? Social.CODE_SUCCEED : Social.CODE_FAILED);

function formatUserData({ uid, name, surname, img: url }: DraugiemUser): SocialUser {
  return { id: String(uid), name: `${surname} ${name}`, first_name: name, picture: { data: { url } } };
}
