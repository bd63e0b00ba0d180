import { quarvel } from '../../quarvel';
import { type InviteOptions, type OnResult, type ShareData, Social, type SocialUser } from '../../social/Social';
import { getPictureAddress } from '../getPictureAddress';
import { type Answer, fetchData, fetchFriends, fetchViewer, getOpenSocial, type Person, send } from '../openSocial';
import { Portal } from '../Portal';
import { SignedRestClient } from './SignedRestClient';

/** NK's extensions of OpenSocial. */
interface NkSdk {
  requestInviteFriends(message: string, parameters: object, callback: (answer: Answer) => void): void;
  groups: {
    newIsUserInAppGroupRequest(): object;
    requestAddUserToAppGroup(callback: (answer: Answer) => void): void;
  };
}

const getSdk = () => (globalThis as unknown as { nk: NkSdk }).nk;

/** The Polish portal NK. Its page includes the SDK, and the portal signs requests to our server. */
export class NK extends Portal {
  constructor() {
    super('nk');
  }

  protected override async connect(): Promise<void> {
    quarvel.restClient = new SignedRestClient();
    this.user = formatUserData(await fetchViewer());
    console.log('NK user:', this.user);
  }

  /** A fixed token: the portal's signature identifies the player. */
  override getAccessToken(): string {
    return 'NK';
  }

  override listFriends(onResult: OnResult<SocialUser[]>): void {
    this.answerWithFriends(
      onResult,
      fetchFriends().then((people) => people.map(formatUserData)),
    );
  }

  override inviteFriends({ message }: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      const invitation = send((callback) => getSdk().requestInviteFriends(message, {}, callback));
      this.answer(done, invitation, Social.CODE_CANCELLED);
    });
  }

  protected override requestToOne(id: string, { title, message: body }: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      const message = getOpenSocial().newMessage(body, { title, type: 'notification' });
      this.answer(
        done,
        send((callback) => getOpenSocial().requestSendMessage([id], message, callback)),
      );
    });
  }

  override shareDialog({ name, picture }: ShareData, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      const sdk = getOpenSocial();
      const image = sdk.newMediaItem('image', getPictureAddress(picture), { type: 'image' });
      const activity = sdk.newActivity({ title: name, mediaItems: [image] });
      this.answer(
        done,
        send((callback) => sdk.requestCreateActivity(activity, 'HIGH', callback)),
      );
    });
  }

  /** Invites the player into the game's group, unless they are a member. */
  override joinGroup(onResult: OnResult): void {
    const isMember = () => fetchData<boolean>(() => getSdk().groups.newIsUserInAppGroupRequest());
    const join = async () => {
      if (await isMember()) return;
      await send((callback) => getSdk().groups.requestAddUserToAppGroup(callback));
      if (!(await isMember())) throw new Error('the player has not joined the group');
    };
    this.openDialog(onResult, (done) => this.answer(done, join()));
  }
}

function formatUserData(person: Person): SocialUser {
  const name = person.getDisplayName();
  const url = person.getField('thumbnailUrl') as string | undefined;
  return { id: String(person.getId()), name, first_name: name, picture: { data: { url } } };
}
