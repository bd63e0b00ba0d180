import { missionTypes } from '../../data/missionTypes';
import type { Mission } from '../../missions/Mission';
import { quarvel } from '../../quarvel';
import type { Step } from '../Metha';

/** Duration of the stars' flight to the icon, in milliseconds. */
const PROGRESS_TIME = 3000;

/** Returns the battle pass if it has something that the player hasn't seen. */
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
