import { missionTypes } from '../../data/missionTypes';
import type { Mission } from '../../missions/Mission';
import { quarvel } from '../../quarvel';
import type { Step } from '../Metha';

/** Milliseconds in which the new stars reach the icon. */
const PROGRESS_TIME = 3000;

/** The battle pass, when something waits there that the player hasn't been shown. */
export function findFreshBattlePass(): Mission | undefined {
  const mission = quarvel.missionManager.findByType(missionTypes.TYPE_BATTLEPASS);
  return mission?.logic?.needDisplayWindow?.() ? mission : undefined;
}

/** Opens the battle pass after its new stars have flown to the icon. */
export function showBattlePass(mission: Mission): void {
  const { metha, missionManager, sideBar } = quarvel;
  if (!mission.isRunning()) {
    missionManager.displayCompleted(mission);
    return;
  }
  const showStars: Step = (next) => {
    const icon = sideBar.getIconsWithProgress().find(({ config }) => config.mission === mission);
    if (!icon) {
      next();
      return;
    }
    metha.showControlsWhileFocused('sidebar');
    icon.showProgress();
    setTimeout(next, PROGRESS_TIME);
  };
  const open: Step = (next) => {
    metha.hideControlsWhileFocused('sidebar');
    metha.showWindow(mission.entry.view, mission)(next);
  };
  metha.display({ focus: 'BattlePassWindow', actions: [showStars, open] });
}
