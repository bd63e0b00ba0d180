import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { TileModel } from '../../store/tiles/TileModel';

/** Type of the server's requests for a life. */
const ASK_LIFE = 0;

/** Lets the player ask friends for lives. They arrive later, in the inbox. */
export class AskLivesTileModel extends TileModel {
  override isEnabled(): boolean {
    return !quarvel.flags.nologin;
  }

  override buy(onSuccess: () => void): boolean {
    const { friends, social, windows } = quarvel;
    const ask = (ids: string[], confirm: () => void) =>
      social.sendRequest(ids, 'askLiveRequest', () => {
        // Friends who don't play only get the platform's invitation: the server doesn't know them.
        for (const id of ids) if (friends.inApp(id)) levels.friendRequests.sendServerRequest(id, ASK_LIFE);
        confirm();
        onSuccess();
      });
    social.checkConnection(() => windows.open('SelectFriendWindow', 'askLives', ask));
    return false;
  }
}
