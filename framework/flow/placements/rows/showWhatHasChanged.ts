import { quarvel } from '../../../quarvel';
import { FREE_FOCUS, type Placement } from '../Placement';
import { findFreshBattlePass, showBattlePass } from '../showBattlePass';

/** Shows changes since the player's last visit. */
export const showWhatHasChanged = (): Placement[] => [
  {
    name: 'sideBarRefresh',
    at: FREE_FOCUS,
    priority: 6,
    filter: () => quarvel.environment.isMainScene() || quarvel.environment.isEditorScene(),
    action: () => quarvel.sideBar.refreshAllIcons(),
  },
  {
    name: 'sideBarProgress',
    at: ['FREE_FOCUS_MAIN'],
    priority: -3,
    filter: () => quarvel.sideBar.getIconsWithProgress().length > 0,
    action: () => quarvel.sideBar.showProgress(),
  },
  {
    name: 'sideBarForce',
    at: ['FREE_FOCUS_MAIN'],
    filter: () => Boolean(quarvel.sideBar.findIconWithForce()),
    action: () => quarvel.sideBar.showAnyForce(),
  },
  {
    name: 'toolbarForce',
    at: ['FREE_FOCUS_MAIN'],
    filter: () => Boolean(quarvel.toolbar.anyItemWithForce()),
    action: () => quarvel.toolbar.showAnyForce(),
  },
  {
    name: 'missionFinished',
    at: ['FREE_FOCUS_MAIN'],
    priority: 5,
    filter: () => {
      quarvel.missionManager.removeSilents();
      return Boolean(quarvel.missionManager.anyCompleted());
    },
    action: () => {
      const mission = quarvel.missionManager.anyCompleted();
      if (mission) quarvel.missionManager.displayCompleted(mission);
    },
  },
  {
    name: 'missionManagerProcess',
    at: ['FREE_FOCUS_MAIN'],
    priority: 5,
    action: () => quarvel.missionManager.run(),
  },
  {
    name: 'missionStarted',
    at: ['FREE_FOCUS_MAIN'],
    priority: 5,
    filter: () => Boolean(quarvel.missionManager.pendingStartWindow()),
    action: () => quarvel.missionManager.showStartWindow(),
  },
  {
    name: 'minigameNudge',
    at: ['FREE_FOCUS_MAIN'],
    priority: 4,
    interval: '10 minutes',
    filter: () => Boolean(quarvel.missionManager.findMissionToNudge()),
    action: () => quarvel.missionManager.showNudgeWindow(),
  },
  {
    name: 'displayBattlePassWindow',
    at: ['FREE_FOCUS_MAIN', 'EMPTY_COUNTER'],
    filter: () => Boolean(findFreshBattlePass()),
    action: () => showBattlePass(findFreshBattlePass()!),
  },
  {
    name: 'sceneChangeSize',
    at: FREE_FOCUS,
    filter: () => quarvel.scenes.hasPendingSize(),
    action: () => quarvel.scenes.applyPendingSize(),
  },
  {
    name: 'displaySceneIntro',
    at: FREE_FOCUS,
    priority: -1000,
    filter: () => Boolean(quarvel.scenes.runningScene()?.needDisplayIntro) && !quarvel.flags.introDisabled,
    action: () => quarvel.scenes.runningScene()?.playIntro(),
  },
];
