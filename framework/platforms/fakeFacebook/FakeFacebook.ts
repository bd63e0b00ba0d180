import { read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { type ApiCall, type OnResult, Social, type SocialUser } from '../../social/Social';
import { drawPortrait } from '../drawPortrait';
import { finishLogin } from '../finishLogin';
import { useTestServer } from '../useTestServer';

const FAKE_SESSION_TIMEOUT = parseInterval('10 minutes');
/** Delays like those of the real SDK, in milliseconds. */
const START_TIME = 1000;
const ANSWER_TIME = 500;

const createUser = (id: string, first_name: string): SocialUser => ({
  id,
  first_name,
  name: `${first_name} User`,
  picture: { data: { url: drawPortrait(first_name) } },
});
const friends = ['3', '4'].map((id) => createUser(id, `Friend${id}`));
const strangers = ['1', '2', '3', '4', '5'].map((id) => createUser(`__${id}`, `Invitable${id}`));

/** Facebook for local development: browser dialogs take the place of the SDK's. */
export class FakeFacebook extends Social {
  private loginTime = 0;

  protected override init(done: () => void): void {
    useTestServer();
    this.loginTime = read.time(DataLoader.load(DataLoaderTypes.FAKE_FACEBOOK_LOGGING_TIME)) ?? 0;
    setTimeout(done, START_TIME);
  }

  override isLoggedIn(): boolean {
    return Date.now() <= this.loginTime + FAKE_SESSION_TIMEOUT;
  }

  override getUserID(): string {
    return '1';
  }

  override getAccessToken(): string | undefined {
    return this.isLoggedIn() ? '123' : undefined;
  }

  override login(onSuccess: () => void, onFailure?: () => void): void {
    const isAllowed = confirm('Do you want to log in?');
    this.loginTime = isAllowed ? Date.now() : 0;
    DataLoader.save(DataLoaderTypes.FAKE_FACEBOOK_LOGGING_TIME, this.loginTime);
    finishLogin(isAllowed ? Social.CODE_SUCCEED : Social.CODE_CANCELLED, onSuccess, onFailure);
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    const user = { ...createUser(this.getUserID(), 'FakeFB'), currency: { user_currency: 'USD' } };
    setTimeout(() => callback(user), ANSWER_TIME);
  }

  override listFriends(onResult: OnResult<SocialUser[]>): void {
    setTimeout(() => onResult(Social.CODE_SUCCEED, friends), ANSWER_TIME);
  }

  override listInvitableFriends(onResult: OnResult<SocialUser[]>): void {
    setTimeout(() => onResult(Social.CODE_SUCCEED, strangers), ANSWER_TIME);
  }

  /** Answers one question: the player may take part in a promotion of Facebook. Then its dialogs succeed, too. */
  protected override callApi({ path }: ApiCall, onResult: OnResult): void {
    if (path !== '/me/?fields=is_eligible_promo') return;
    const ui = (_request: object, callback: (answer: object) => void) => callback({ status: 'completed' });
    Object.assign(globalThis, { FB: { ui } });
    onResult(Social.CODE_SUCCEED, { is_eligible_promo: 1 });
  }

  override request = askDeveloper;
  override inviteFriends = askDeveloper;
  override shareDialog = askDeveloper;
}

function askDeveloper(data: object, onResult: OnResult): void {
  // The pressed button is a node, which can't be serialised.
  const isAllowed = confirm(`Do you want to post ${JSON.stringify({ ...data, element: undefined })}?`);
  if (isAllowed) onResult(Social.CODE_SUCCEED, { to: [strangers[0]!.id] });
  else onResult(Social.CODE_CANCELLED, 'FakeFB');
}
