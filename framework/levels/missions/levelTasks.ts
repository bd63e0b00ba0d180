import type { GameType } from '../../core/config/gameKinds';
import { Messages } from '../../core/Messages';
import { bySource } from '../../core/platform/bySource';
import { openLink } from '../../core/platform/openLink';
import { Random } from '../../core/Random';
import { missionSemaphores } from '../../data/missionSemaphores';
import { getRewardsConfig } from '../../data/rewards/getRewardsConfig';
import { keepPayable } from '../../data/rewards/payable';
import type { Reward } from '../../data/rewards/Reward';
import { ServerFlags } from '../../data/ServerFlags';
import { levels } from '../../levelsNamespace';
import type { DailyTask, TaskData, TaskDetail } from '../../missions/DailyTask';
import type { DailyTaskRule } from '../../missions/DailyTasksConfig';
import { dailyTaskTypes as types } from '../../missions/dailyTaskTypes';
import { quarvel } from '../../quarvel';
import { cycleShareData } from '../../social/cycleShareData';
import { isShareRewardAvailable } from '../../social/isShareRewardAvailable';
import { Social } from '../../social/Social';
import { toCapitals } from '../../ui/text/toCapitals';
import { FriendRequest } from '../friends/FriendRequest';
import { ToolbarItem } from '../toolbar/ToolbarItem';
import { goalCells } from './goalCells';
import { listTaskLetters } from './taskLetters';

const is =
  (...games: GameType[]) =>
  () =>
    games.includes(quarvel.config.type);

/** Goals for the first, second and third place in the set; 0 where the task can't stand. */
const goals = (...list: number[]): TaskData => Object.fromEntries(Object.entries(list).filter(([, goal]) => goal > 0));
const fixed =
  (...list: number[]) =>
  () =>
    goals(...list);

/** A task that counts only events whose detail has the drawn value. */
const withDetail = (type: number, name: keyof TaskDetail, draw: () => TaskData | undefined) => ({
  draw,
  accepts: (data: TaskData, detail: TaskDetail) => detail[name] === data[name],
  getIcon: (data: TaskData) => `icon_${type}_${data[name]}`,
});

const COLORS = ['a', 'b', 'c', 'd', 'e', 'w'];
const withColor = (type: number, list: number[]) =>
  withDetail(type, 'color', () => ({ ...goals(...list), color: Random.choose(COLORS) }));

const CARD_VALUES = ['9', '10', 'jack', 'queen', 'king'];
const CARD_SUITS = ['clubs', 'diamonds', 'hearts', 'spades'];

const isTournamentRunning = () => {
  const mission = quarvel.missionManager.getRunningMission(missionSemaphores.SEMAPHORE_REGULAR);
  return Boolean(mission?.entry.tournament);
};
const hasTournaments = () => (is('board')() && quarvel.config.metha === 'knockout') || isTournamentRunning();
const hasHelpRequests = () => levels.friendRequests.existRequestTypes(FriendRequest.SENT_HELP_REQUESTS);
const hasFriends = () => quarvel.friends.listIds().length > 0;
const hasEpisodes = () => is('board')() && quarvel.metha.hasLevelMap();
const finish = (task: DailyTask) => task.setProgress(1);
const advanceOnSuccess = (task: DailyTask) => (code: unknown) => {
  if (code === Social.CODE_SUCCEED) task.addProgress();
};

/** The daily tasks of games with levels. Each is offered only in the types of games that its filter names. */
export const levelTasks: Partial<Record<number, DailyTaskRule>> = {
  // ——— Friends and platform ———
  [types.LOGIN_FACEBOOK]: {
    filter: () => !quarvel.flags.nologin && !quarvel.social.isLoggedIn() && quarvel.social.getCode() === 'facebook',
    draw: fixed(1),
    getTitleValues: () => ({ facebook: Messages.get('facebook') }),
    run: (task) => quarvel.social.checkConnection(() => finish(task)),
  },
  [types.LIKE_PAGE]: {
    filter: () =>
      !quarvel.flags.nocommunity && !quarvel.serverFlags.hasFlag(ServerFlags.PAGE_LIKED) && isShareRewardAvailable(),
    draw: fixed(1),
    run: likePage,
  },
  [types.SHARE]: {
    filter: () => quarvel.social.isLoggedIn() && isShareRewardAvailable(),
    draw: fixed(1),
    run: (task) => quarvel.social.shareDialog(cycleShareData('share'), advanceOnSuccess(task)),
  },
  [types.INVITE_FRIENDS]: {
    filter: () => quarvel.social.isLoggedIn() && isShareRewardAvailable(),
    draw: fixed(0, 1),
    run: (task) => quarvel.social.inviteFriendsWindow(() => task.addProgress()),
  },
  [types.SEND_FRIEND_HELP]: {
    filter: () => !quarvel.flags.noviral && hasHelpRequests(),
    draw: fixed(1),
    run: () => {
      if (hasHelpRequests()) quarvel.metha.openWindow({ focus: 'FriendRequestsWindow' }, 'FriendRequestsWindow');
    },
  },
  [types.WATCH_ADS]: {
    filter: () => Boolean(quarvel.toolbar.getItem(ToolbarItem.REWARDED_VIDEO.type)?.isVisible()),
    draw: fixed(2, 10, 30),
    run: () => quarvel.rewardedAdsManager.playRewarded(() => {}),
  },
  [types.LEVEL_CHAMPION]: { filter: () => is('match3')() && hasFriends(), draw: fixed(0, 1, 3) },
  [types.BEAT_FRIEND]: { filter: () => hasEpisodes() && hasFriends(), draw: fixed(0, 1) },

  // ——— All games with levels ———
  [types.SPEND_GOLD]: { draw: fixed(0, 500, 1500) },
  [types.PASS_LEVEL]: {
    draw: () => (is('match3')() ? goals(2, 10, 25) : goals(1, 5, 10)),
  },
  [types.USE_HINTS]: {
    filter: is('board', 'solitaire', 'differences'),
    draw: () => (quarvel.config.subtype === 'stacks' ? goals(1, 3, 5) : goals(2, 10, 25)),
  },
  [types.RECEIVE_PERIODIC_BONUS]: {
    filter: is('board', 'differences'),
    draw: fixed(1, 1),
    run: () =>
      quarvel.metha.display({ focus: 'periodicBonus', action: (next) => quarvel.periodicBonus.openWindow(next) }),
  },

  // ——— Match-3 games ———
  [types.COLLECT_STARS]: { filter: is('match3'), draw: fixed(3, 20, 50) },
  [types.USE_MULTI_COLOR_CELL]: { filter: is('match3'), draw: fixed(3, 10, 30) },
  [types.PASS_LEVELS_IN_ROW]: { filter: is('match3'), draw: fixed(0, 5, 10) },
  [types.USE_BOOSTER]: {
    ...withDetail(types.USE_BOOSTER, 'booster', () =>
      Random.choose([
        { ...goals(2, 5, 10), booster: 0 },
        { ...goals(2, 4, 8), booster: 1 },
        { ...goals(0, 3, 7), booster: 2 },
      ]),
    ),
    filter: is('match3'),
    getTitleValues: ({ data }) => ({ booster: Messages.get(`Boosters.${data.booster}.Title`) }),
  },
  [types.COLLECT_COLOR_CELLS]: {
    ...withColor(types.COLLECT_COLOR_CELLS, [50, 50]),
    filter: is('match3'),
    getTitleValues: ({ data }) => ({ color: Messages.get(`ColorCell.${data.color}.Title`) }),
  },
  [types.COLLECT_HERO_CELLS]: {
    ...withColor(types.COLLECT_HERO_CELLS, [5, 25, 75]),
    filter: is('match3'),
    getTitleValues: ({ data }) => ({ heroes: Messages.get(`DailyTask.24.${data.color}`) }),
  },
  [types.COLLECT_SPECIAL_CELLS]: {
    ...withDetail(types.COLLECT_SPECIAL_CELLS, 'cell_code', drawGoalCell),
    filter: is('match3'),
    getTitleValues: ({ data }) => ({ elements: Messages.get(`DailyTask.14.Element.${data.cell_code}`) }),
    getIcon: ({ cell_code }) => `cell_${goalCells.find(({ code }) => code === cell_code)?.icon}`,
  },

  // ——— Word games ———
  [types.GUESS_EXTRA_WORDS]: { filter: is('board'), draw: fixed(2, 10, 30) },
  [types.GUESS_WORDS_WITH_LETTER]: {
    ...withDetail(types.GUESS_WORDS_WITH_LETTER, 'letter', drawLetter),
    filter: is('board'),
    getTitleValues: ({ data }) => ({ letter: toCapitals(data.letter ?? '') }),
    getIcon: () => `icon_${types.GUESS_WORDS_WITH_LETTER}`,
  },
  [types.PLAY_BONUS_ROUND]: {
    filter: () => is('board')() && quarvel.bonusRoundChest?.isLocked() === false,
    draw: fixed(1),
    run: playBonusRound,
  },
  [types.TOURNAMENT_WIN]: {
    filter: hasTournaments,
    draw: fixed(1, 2, 8),
    run: (task) => {
      if (hasTournaments()) task.startLevel();
    },
  },
  [types.FINISH_EPISODE]: {
    filter: () => hasEpisodes() && quarvel.user.level < 5 && !quarvel.user.isPassedAll(),
    draw: fixed(0, 1, 3),
  },

  // ——— Card games ———
  [types.COLLECT_CARDS_BY_VALUE]: {
    ...withDetail(types.COLLECT_CARDS_BY_VALUE, 'cardValue', () => ({
      ...goals(5, 10, 15),
      cardValue: Random.choose(CARD_VALUES),
    })),
    filter: is('solitaire'),
    getTitleValues: ({ data }) => ({ cards: Messages.get(`DailyTask.25.${data.cardValue}`) }),
  },
  [types.COLLECT_CARDS_BY_SUIT]: {
    ...withDetail(types.COLLECT_CARDS_BY_SUIT, 'cardSuit', () => ({
      ...goals(10, 25, 50),
      cardSuit: Random.choose(CARD_SUITS),
    })),
    filter: is('solitaire'),
    getTitleValues: ({ data }) => ({ cards: Messages.get(`DailyTask.26.${data.cardSuit}`) }),
  },
  [types.COLLECT_JOKERS_USING_COMBO]: { filter: is('solitaire'), draw: fixed(5, 10, 15) },
};

for (const rule of Object.values(levelTasks)) rule!.reward = drawReward;

/** Draws a reward for a place in the set from the game's reward tables. */
function drawReward(slot: number): Reward {
  const { prepareByRich, ...lists } = getRewardsConfig().DailyTask ?? {};
  const list = (lists as Record<number, readonly Reward[]>)[slot] ?? [];
  const reward = Random.choose(list.flatMap((item) => keepPayable(item) ?? [])) ?? {};
  return structuredClone(prepareByRich ? quarvel.user.prepareRewardByRich(reward) : reward);
}

/** Offers a kind of cell that the player has still to meet; none after the last one. */
function drawGoalCell(): TaskData | undefined {
  const cell = Random.choose(goalCells.filter(({ level }) => level >= quarvel.user.getProgress()));
  return cell && { ...cell.goals, cell_code: cell.code };
}

function drawLetter(): TaskData | undefined {
  const [common, rare] = listTaskLetters(quarvel.settings.language).map((list) => Random.choose(list));
  return Random.choose([
    { ...goals(3, 15), letter: common },
    { ...goals(5, 15), letter: rare },
  ]);
}

function playBonusRound(): void {
  const { bonusRoundChest: chest, metha, notification } = quarvel;
  if (!chest || chest.isLocked()) notification.create('messages:BonusRound.ClosedText');
  else metha.display({ focus: 'DailyTaskRunBonusRound', action: (next) => chest.open(next) });
}

/** Joins the game's group where the platform can do that, and opens its page. */
function likePage(task: DailyTask): void {
  const open = () => {
    openLink(bySource(quarvel.config.helpURL ?? {}));
    quarvel.serverFlags.setFlag(ServerFlags.PAGE_LIKED);
    finish(task);
  };
  const { social } = quarvel;
  if (!social.joinGroup) open();
  else
    social.joinGroup((code) => {
      if (code === Social.CODE_SUCCEED) open();
    });
}
