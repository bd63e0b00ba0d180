import { quarvel } from '../../quarvel';
import { type InviteOptions, type OnResult, type ShareData, Social, type SocialUser } from '../../social/Social';
import { getPictureAddress } from '../getPictureAddress';
import { type Answer, fetchData, fetchFriends, fetchViewer, getOpenSocial, type Person, send } from '../openSocial';
import { Portal } from '../Portal';
import { SignedRestClient } from './SignedRestClient';

/** What the portal has beyond its family. */
interface NkKit {
  requestInviteFriends(message: string, parameters: object, callback: (answer: Answer) => void): void;
  groups: {
    newIsUserInAppGroupRequest(): object;
    requestAddUserToAppGroup(callback: (answer: Answer) => void): void;
  };
}

const getKit = () => (globalThis as unknown as { nk: NkKit }).nk;

/** The Polish portal NK, whose page brings its kit and signs what the game sends. */
export class NK extends Portal {
  constructor() {
    super('nk');
  }

  protected override async connect(): Promise<void> {
    quarvel.restClient = new SignedRestClient();
    this.user = formatUserData(await fetchViewer());
  }

  /** The portal's signature says who it is. */
  override getAccessToken(): string {
    return 'NK';
  }

  override listFriends(onResult: OnResult<SocialUser[]>): void {
    this.answer(
      onResult,
      fetchFriends().then((people) => people.map(formatUserData)),
    );
  }

  override inviteFriends({ message }: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, () => {
      const invitation = send((callback) => getKit().requestInviteFriends(message, {}, callback));
      this.answer(onResult, invitation, Social.CODE_CANCELLED);
    });
  }

  protected override requestToOne(id: string, { title, message: body }: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, () => {
      const message = getOpenSocial().newMessage(body, { title, type: 'notification' });
      this.answer(
        onResult,
        send((callback) => getOpenSocial().requestSendMessage([id], message, callback)),
      );
    });
  }

  override shareDialog({ name, picture }: ShareData, onResult: OnResult): void {
    this.openDialog(onResult, () => {
      const kit = getOpenSocial();
      const image = kit.newMediaItem('image', getPictureAddress(picture), { type: 'image' });
      const activity = kit.newActivity({ title: name, mediaItems: [image] });
      this.answer(
        onResult,
        send((callback) => kit.requestCreateActivity(activity, 'HIGH', callback)),
      );
    });
  }

  /** Asks the player into the game's group, unless he is in it. */
  override joinGroup(onResult: OnResult): void {
    const isMember = () => fetchData<boolean>(() => getKit().groups.newIsUserInAppGroupRequest());
    const join = async () => {
      if (await isMember()) return;
      await send((callback) => getKit().groups.requestAddUserToAppGroup(callback));
      if (!(await isMember())) throw new Error('The player stays outside');
    };
    this.openDialog(onResult, () => this.answer(onResult, join()));
  }
}

function formatUserData(person: Person): SocialUser {
  const name = person.getDisplayName();
  const url = person.getField('thumbnailUrl') as string | undefined;
  return { id: String(person.getId()), name, first_name: name, picture: { data: { url } } };
}
