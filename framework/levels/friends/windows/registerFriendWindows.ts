/*
 * Ties the names of the friend windows to functions that import their modules. The imports must
 * stay inside these functions: a static import of a window here would load its code together with
 * this module. Each name equals the file name of its module.
 */
import type { Windows } from '../../../ui/window/Windows';

/** Registers the windows of friends and leader boards. Their code is loaded when one opens. */
export function registerFriendWindows(windows: Windows): void {
  windows.registerLate('FriendRequestsWindow', () => import('./FriendRequestsWindow'));
  windows.registerLate('LeadersWindow', () => import('./LeadersWindow'));
  windows.registerLate('NewLeagueWindow', () => import('./NewLeagueWindow'));
  windows.registerLate('BountyWindow', () => import('./BountyWindow'));
  windows.registerLate('StuckWindow', () => import('./StuckWindow'));
  windows.registerLate('SelectFriendWindow', () => import('./SelectFriendWindow'));
  windows.registerLate('BeatFriendWindow', () => import('./BeatFriendWindow'));
  windows.registerLate('HelpFromFriendsWindow', () => import('./HelpFromFriendsWindow'));
}
