import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import { ToolbarItem } from '../ToolbarItem';

/** Opens the inbox. Visible while it holds a request, and marked until the player has seen the newest one. */
export class FriendRequestsToolbarItem extends ToolbarItem {
  constructor() {
    super(ToolbarItem.FRIEND_REQUESTS);
    this.enabled = true;
    levels.friendRequests.onChangeListener = () => this.update();
    this.update();
  }

  override isVisible(): boolean {
    return levels.friendRequests.existNotProcessed();
  }

  override onClick(): void {
    const { metha } = quarvel;
    metha.display({
      focus: 'FriendRequestsWindow',
      control: ['MenuBarGoldItem', 'MenuBarLivesItem'],
      action: metha.showWindow('FriendRequestsWindow'),
    });
  }

  private update(): void {
    const { friends, invitalbleFriends } = quarvel;
    const hasFriends = friends.listIds().length + invitalbleFriends.listIds().length > 0;
    if (hasFriends && levels.friendRequests.hasUnseen()) this.mark();
    else this.unmark();
    this.toolbar?.updateItems();
  }
}
