import { createActivityPost } from '../../social/createActivityPost';
import {
  type Activity,
  type InviteOptions,
  type OnResult,
  type ShareData,
  Social,
  type SocialUser,
} from '../../social/Social';
import { getPictureAddress } from '../getPictureAddress';
import { type Answer, fetchFriends, fetchViewer, getOpenSocial, type Person, send } from '../openSocial';
import { Portal } from '../Portal';
import { getHttpServer } from './getHttpServer';

interface PageGlobals {
  gadgets: { window: { adjustHeight(height: number): void } };
  /** Mobage's extensions of OpenSocial: diaries. */
  mbga: {
    newCreateDiary(fields: object): object;
    requestCreateDiary(diary: object, callback: (answer: Answer<string>) => void): void;
  };
}

/** Height of the portal's frame, in pixels. */
const HEIGHT = 860;
const getPage = () => globalThis as unknown as PageGlobals;

/** The Japanese portal Mobage on computers. Its page includes the SDK. */
export class Mobage extends Portal {
  override bountyFactor = 2;
  override helpMoves = 5;
  override readonly frameHeight: number | undefined = HEIGHT;

  constructor() {
    super('mbga');
  }

  /** The portal's page includes the SDK. The address in the settings is that of the phones' SDK. */
  protected override getSdkAddress(): string | undefined {
    return undefined;
  }

  protected override async connect(): Promise<void> {
    getPage().gadgets.window.adjustHeight(HEIGHT);
    this.user = formatUserData(await fetchViewer());
  }

  /** The game server expects this fixed token for Mobage. */
  override getAccessToken(): string {
    return 'mbga';
  }

  override listFriends(onResult: OnResult<SocialUser[]>): void {
    this.answerWithFriends(onResult, this.loadFriends(true));
  }

  override listInvitableFriends(onResult: OnResult<SocialUser[]>): void {
    this.answerWithFriends(onResult, this.loadFriends(false));
  }

  /** Returns the friends with the game installed, or those without. */
  protected async loadFriends(hasApp: boolean): Promise<SocialUser[]> {
    const people = await fetchFriends({ profileDetail: ['hasApp'] });
    return people.filter((person) => String(person.getField('hasApp')) === String(hasApp)).map(formatUserData);
  }

  override sendActivity(kind: number, activity: Activity): void {
    const post = createActivityPost(kind, activity);
    if (post) getOpenSocial().requestCreateActivity(getOpenSocial().newActivity(post), 'LOW');
  }

  override inviteFriends({ title, message: body }: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      const sdk = getOpenSocial();
      const invitation = send((callback) =>
        sdk.requestShareApp('VIEWER_FRIENDS', sdk.newMessage(body, { title }), callback),
      );
      this.answer(done, invitation, Social.CODE_CANCELLED);
    });
  }

  protected override requestToOne(id: string, { title, message: body }: InviteOptions, onResult: OnResult): void {
    const ask = async () => {
      const sdk = getOpenSocial();
      const { recipientIds } = await send<{ recipientIds?: string[] }>((callback) =>
        sdk.requestSendMessage(id, sdk.newMessage(body, { title }), callback),
      );
      if (!recipientIds?.length) throw new Error('requestSendMessage reached nobody');
    };
    this.openDialog(onResult, (done) => this.answer(done, ask(), Social.CODE_CANCELLED));
  }

  /** Posts into the player's diary. */
  override shareDialog({ name: title, description: body, picture }: ShareData, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      const { mbga } = getPage();
      const image = getOpenSocial().newMediaItem('image/jpg', getPictureAddress(picture), { type: 'image' });
      const diary = mbga.newCreateDiary({ title, body, mediaItems: [image] });
      mbga.requestCreateDiary(diary, (answer) => {
        if (answer.hadError()) {
          done(Social.CODE_FAILED, answer);
          return;
        }
        const entry = answer.getData();
        console.log('Diary entry:', entry);
        done(entry ? Social.CODE_SUCCEED : Social.CODE_CANCELLED);
      });
    });
  }
}

function formatUserData(person: Person): SocialUser {
  const name = person.getDisplayName();
  const url = proxyAvatar(String(person.getField('thumbnailUrl')), 'profile', '/proxy');
  return { id: person.getId(), name, first_name: name, picture: { data: { url } } };
}

/** Loads the portal's images through our server: its URL, followed by the part of `address` after `mark`. */
export function proxyAvatar(address: string, mark: string, path: string): string | undefined {
  const [, ...rest] = address.split(mark);
  if (rest.length === 0) return undefined;
  return `${getHttpServer()}${path}${rest.at(-1)}`;
}
