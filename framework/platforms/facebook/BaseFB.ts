import { gameHas } from '../../core/config/features';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { type OnResult, type ShareData, Social, type SocialUser } from '../../social/Social';
import { getPictureAddress } from '../getPictureAddress';
import { Portal } from '../Portal';

interface FriendsPage {
  data?: SocialUser[];
  paging?: { next?: string; cursors?: { after?: string } };
}

const FRIENDS = '/me/friends?fields=first_name,id,picture.type(large)&limit=100';
const MAX_PAGE = 20;
/** Error code when the player closes a dialog. */
const FACEBOOK_CANCEL_DIALOG = 4201;
/** Error code for an unknown user id. */
const NO_SUCH_USER = 100;

/** Facebook's Graph API: common base of the web page and the phone apps. */
export abstract class BaseFB extends Portal {
  override readonly hasFacebookIds = true;

  constructor() {
    super('facebook');
    if (!Social.CANCEL_CODES.includes(FACEBOOK_CANCEL_DIALOG)) Social.CANCEL_CODES.push(FACEBOOK_CANCEL_DIALOG);
  }

  /** Permissions that the login asks for. */
  protected get permissions(): string {
    return gameHas('onlyName') ? 'public_profile' : 'public_profile,user_friends';
  }

  /** Loads friends in pages of 100. When a page fails, returns those loaded so far. */
  override listFriends(onResult: OnResult<SocialUser[]>): void {
    const friends: SocialUser[] = [];
    const loadPage = (page: number, cursor: string) => {
      this.api(FRIENDS + cursor, (code, answer) => {
        if (code !== Social.CODE_SUCCEED) {
          onResult(friends.length > 0 ? Social.CODE_SUCCEED : code, friends);
          return;
        }
        const { data = [], paging } = answer as FriendsPage;
        friends.push(...data);
        const after = paging?.next && paging.cursors?.after;
        if (after && page < MAX_PAGE) loadPage(page + 1, `&after=${encodeURIComponent(after)}`);
        else onResult(Social.CODE_SUCCEED, friends);
      });
    };
    loadPage(1, '');
  }

  override aboutUser(id: string, callback: (user: SocialUser) => void, onError: OnResult = noop): void {
    this.api(`/${encodeURIComponent(id)}/?fields=currency,first_name,name,picture.type(large)`, (code, answer) => {
      if (code === Social.CODE_SUCCEED) {
        callback(answer as SocialUser);
        return;
      }
      console.log(`Error: ${code}`, answer);
      onError(code, answer);
      if (code !== NO_SUCH_USER) return;
      quarvel.restClient.post(
        `/users/blacklist/add/${encodeURIComponent(id)}`,
        { code, data: answer },
        () => console.log('Success add to black list:', id),
        () => console.log('Failure add to black list:', id),
      );
    });
  }

  override deleteAllRequests(): void {
    this.api('me/apprequests', (code, answer) => {
      if (code !== Social.CODE_SUCCEED) {
        console.log(`Error: ${code}`, answer);
        return;
      }
      for (const { id } of (answer as { data?: { id: string }[] }).data ?? []) {
        console.log('START DELETE REQUEST', id);
        this.api(id, 'delete', (...result) => console.log('DELETE REQUEST', ...result));
      }
    });
  }

  /** Address of a page on our server with the post's text and image, from which Facebook reads them. */
  protected getShareDialogLink({ name = '', description = '', picture }: ShareData): string {
    const { deployment = '', restApiURL } = quarvel.config;
    const values = Object.entries({ name, description, picture: getPictureAddress(picture) });
    const query = values.map(([key, value]) => `${key}=${encodeURIComponent(value)}`).join('&');
    return `${deployment}${restApiURL}/share/?${query}`;
  }
}
