import { SocialBountyManager } from '../framework/levels/friends/SocialBountyManager';
import { SocialFriendRequests } from '../framework/levels/friends/SocialFriendRequests';
import { SocialFriendSorter } from '../framework/levels/friends/SocialFriendSorter';
import { SocialProgress } from '../framework/levels/friends/SocialProgress';

/** The services of builds with friends, in place of the stand-ins. */
export const communityServices = {
  createProgress: () => new SocialProgress(),
  createFriendSorter: () => new SocialFriendSorter(),
  createFriendRequests: () => new SocialFriendRequests(),
  createBountyManager: () => new SocialBountyManager(),
};
