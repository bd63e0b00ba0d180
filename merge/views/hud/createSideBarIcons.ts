import { offerIcons } from '../../../framework/ads/offerIcons';
import { humanReadableNumber } from '../../../framework/core/humanReadableNumber';
import { Messages } from '../../../framework/core/Messages';
import { lacks } from '../../../framework/core/platform/sources';
import { Availables } from '../../../framework/data/Availables';
import { missionTypes } from '../../../framework/data/missionTypes';
import { Forces } from '../../../framework/flow/forces/Forces';
import { SideBarIcon, type SideBarIconConfig } from '../../../framework/hud/SideBarIcon';
import { levels } from '../../../framework/levelsNamespace';
import { Missions } from '../../../framework/missions/Missions';
import { quarvel } from '../../../framework/quarvel';
import { Avatar } from '../../../framework/ui/widgets/Avatar';
import { Game, getGame } from '../../model/Game';
import type { Quest } from '../../progression/quests/Quest';
import { QuestIcon } from '../quests/QuestIcon';

const animation = (name: string) => `@sidebar#json#${name}_json`;
/** Returns the player's displayed level; 0 until the island has loaded. */
const getLevel = () => Game.currentGame?.gameLevel.getLevel() ?? 0;
/** Returns the displayed level at which daily tasks start. */
const getDailyTasksLevel = () => humanReadableNumber(0, Availables.DAILY_TASKS.level ?? 0);
const getFeast = () => Missions.entries.get(missionTypes.TYPE_ENERGY_FEAST)!;
const getFeastLevel = () => humanReadableNumber(0, getFeast().available.level ?? 0);
const getQuest = () => Game.currentGame?.quests.getSelectedQuest();
const isPlayed = () => !quarvel.config.editorMode;

/** Creates the side bar icons of the merge game. Icons of equal priority keep this order. */
export const createSideBarIcons = (): SideBarIcon[] => icons.map((config) => new SideBarIcon(config));

const icons: SideBarIconConfig[] = [
  {
    name: 'QuestsSideBarIcon',
    window: 'QuestsWindow',
    focus: 'QuestsIconClicked',
    isAvailable: () => isPlayed() && getQuest() !== undefined,
    getState: () => {
      const quest = getQuest()!;
      return { picture: pictureOf(quest), title: `${quest.progress}/${quest.goal}` };
    },
  },
  {
    name: 'OrdersIcon',
    window: 'OrdersWindow',
    focus: 'OrdersIconClicked',
    target: 'orders',
    isAvailable: () => isPlayed() && getLevel() >= 2,
    getState: () => {
      const { orders } = getGame();
      return {
        picture: animation('orders'),
        title: 'messages:OrdersWindow.title',
        attention: Boolean(orders.findCanCook() ?? orders.findReady()),
      };
    },
  },
  {
    name: 'UnitsLibraryIcon',
    window: 'UnitsLibraryWindow',
    focus: 'UnitsLibraryIconClicked',
    control: 'MenuBarCoinsItem',
    isAvailable: () => isPlayed() && getLevel() >= 3,
    getState: () => ({
      picture: animation('units_library'),
      title: 'messages:UnitsLibraryWindow.title',
      attention: getGame().unitsLibrary.hasAnyFresh(),
    }),
  },
  offerIcons.pack,
  offerIcons.subscription,
  {
    name: 'DailyTasksIcon',
    window: 'DailyTasksWindow',
    focus: 'DailyTasksWindow',
    control: ['MenuBarGameLevelItem', 'MenuBarCoinsItem', 'MenuBarGoldItem', 'MenuBarLivesItem'],
    // Shown locked one level before daily tasks start.
    isAvailable: () => quarvel.user.checkAvailable(Availables.DAILY_TASKS, { future: true }),
    getTipData: getDailyTasksLevel,
    force: Forces.DAILY_TASKS_FORCE,
    getState: () => {
      const { dailyTasks, user } = quarvel;
      const picture = animation('dailytasks');
      if (!user.checkAvailable(Availables.DAILY_TASKS)) {
        const title = Messages.get('IconLocked.TextDefault', { levelNo: getDailyTasksLevel() });
        return { picture, title, locked: true };
      }
      const whole = dailyTasks.isRunning() ? dailyTasks.getCompleteAllTask() : undefined;
      return {
        picture,
        title: whole && `${whole.progress}/${whole.goal}`,
        attention: !dailyTasks.isRunning() || dailyTasks.getNotCollectedTasks().length > 0,
      };
    },
  },
  {
    // The editor's list of lands.
    name: 'RegionsSideBarIcon',
    window: 'RegionsWindow',
    focus: 'RegionsIconClicked',
    isAvailable: () =>
      quarvel.config.debugMode && quarvel.environment.isEditorScene() && Game.currentGame !== undefined,
    getState: () => ({ picture: animation('units_library') }),
  },
  {
    // The merge game has no toolbar: its inbox opens from the side bar, by a portrait of the newest sender.
    name: 'FriendRequestsIcon',
    window: 'FriendRequestsWindow',
    focus: 'FriendRequestsWindow',
    control: ['MenuBarGoldItem', 'MenuBarLivesItem'],
    // In the first level the late texture atlases may still be missing. An answer is a message to the friend, which
    // some platforms can't send.
    isAvailable: () => getLevel() >= 2 && !lacks('noviral') && levels.friendRequests.existNotProcessed(),
    getState: () => {
      const { notProcessed } = levels.friendRequests;
      const { from, entry } = notProcessed.at(-1)!;
      return {
        picture: portraitOf(String(from)),
        smallImage: entry.image,
        title: String(notProcessed.length),
        attention: levels.friendRequests.hasUnseen(),
      };
    },
  },
  {
    // Announces the first feast one level before it starts. Without a server there are no opponents, and so no feasts.
    name: 'EnergyFeastLockedIcon',
    isTeaser: true,
    window: 'EnergyFeastMissionWindow',
    focus: 'reloadMainScene',
    isAvailable: () => {
      const { flags, user } = quarvel;
      const { available } = getFeast();
      return !flags.norest && user.checkAvailable(available, { future: true }) && !user.checkAvailable(available);
    },
    getTipData: getFeastLevel,
    getState: () => ({
      picture: getFeast().sideBarJson,
      title: Messages.get('IconLocked.TextDefault', { levelNo: getFeastLevel() }),
      locked: true,
    }),
  },
];

const imageFactories = new WeakMap<Quest, () => ReturnType<typeof QuestIcon.getIconImage>>();

/** Returns the same factory for the same quest, so that its image isn't rebuilt at every step of progress. */
function pictureOf(quest: Quest) {
  if (!imageFactories.has(quest)) imageFactories.set(quest, () => QuestIcon.getIconImage(quest));
  return imageFactories.get(quest)!;
}

/** Functions that create friends' portraits, by id. The side bar keeps a portrait while its function is the same. */
const portraits = new Map<string, () => Avatar>();

function portraitOf(id: string) {
  const create = portraits.get(id) ?? (() => new Avatar(quarvel.friends.getById(id) ?? { id }));
  portraits.set(id, create);
  return create;
}
