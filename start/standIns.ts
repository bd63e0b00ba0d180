import { BountyManager } from '../framework/ads/BountyManager';
import { Gun } from '../framework/data/Gun';
import { Plot } from '../framework/flow/Plot';
import { Toolbar } from '../framework/hud/Toolbar';
import type { GameHints } from '../framework/levels/boosters/GameHints';
import type { DailyCup } from '../framework/levels/cup/DailyCup';
import type { DailyLevel } from '../framework/levels/daily/DailyLevel';
import { Exclamation } from '../framework/levels/Exclamation';
import type { Episodes } from '../framework/levels/episodes/Episodes';
import { FakeEpisodes } from '../framework/levels/episodes/FakeEpisodes';
import { FriendRequests } from '../framework/levels/FriendRequests';
import { FriendSorter } from '../framework/levels/FriendSorter';
import type { PlayButton } from '../framework/levels/map/PlayButton';
import { Progress } from '../framework/levels/Progress';
import { UserResult } from '../framework/levels/UserResult';
import { Chat } from '../framework/social/Chat';
import { SkinManager } from '../framework/ui/skins/SkinManager';

/**
 * Services that the merge game only queries, and which do nothing in it. `GameModule.services` replaces those that
 * another type of game uses.
 */
export const standIns = {
  createSkins: () => new SkinManager(),
  createUserResult: () => new UserResult(),
  createProgress: () => new Progress(),
  createEpisodes: (): Episodes => new FakeEpisodes(),
  createGun: () => new Gun(),
  createFriendSorter: () => new FriendSorter(),
  createFriendRequests: () => new FriendRequests(),
  createBountyManager: () => new BountyManager(),
  createDailyCup: (): DailyCup | undefined => undefined,
  createWeeklyCup: (): DailyCup | undefined => undefined,
  createPlayButton: (): PlayButton | undefined => undefined,
  createDailyLevel: (): DailyLevel | undefined => undefined,
  createGameHints: (): GameHints | undefined => undefined,
  createToolbar: () => new Toolbar(),
  createExclamation: () => new Exclamation(),
  createChat: () => new Chat(),
  createPlot: () => new Plot(),
};
