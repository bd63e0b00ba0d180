import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';

/** Opens the inbox for a player who pressed its button. Its requests no longer count as new. */
export function openInbox(): void {
  levels.friendRequests.markSeen();
  quarvel.metha.display({
    focus: 'FriendRequestsWindow',
    control: ['MenuBarGoldItem', 'MenuBarLivesItem'],
    action: quarvel.metha.showWindow('FriendRequestsWindow'),
  });
}
