import { BountyManager } from '../ads/BountyManager';
import { Gun } from '../data/Gun';
import { Plot } from '../flow/Plot';
import { Toolbar } from '../hud/Toolbar';
import { Chat } from '../social/Chat';
import { SkinManager } from '../ui/skins/SkinManager';
import type { GameHints } from './boosters/GameHints';
import type { DailyCup } from './cup/DailyCup';
import type { DailyLevel } from './daily/DailyLevel';
import { Exclamation } from './Exclamation';
import type { Episodes } from './episodes/Episodes';
import { FakeEpisodes } from './episodes/FakeEpisodes';
import { FriendRequests } from './FriendRequests';
import { FriendSorter } from './FriendSorter';
import type { PlayButton } from './map/PlayButton';
import { Progress } from './Progress';
import { UserResult } from './UserResult';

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
