import { SocialBountyManager } from '../framework/levels/friends/SocialBountyManager';
import { SocialFriendRequests } from '../framework/levels/friends/SocialFriendRequests';
import { SocialFriendSorter } from '../framework/levels/friends/SocialFriendSorter';
import { SocialProgress } from '../framework/levels/friends/SocialProgress';
import { registerFriendWindows } from '../framework/levels/friends/windows/registerFriendWindows';

/** Everything that builds with friends have in place of the stand-ins. */
export const community = {
  registerWindows: registerFriendWindows,
  services: {
    createProgress: () => new SocialProgress(),
    createFriendSorter: () => new SocialFriendSorter(),
    createFriendRequests: () => new SocialFriendRequests(),
    createBountyManager: () => new SocialBountyManager(),
  },
};
