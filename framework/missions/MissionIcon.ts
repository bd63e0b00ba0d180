import { missionTypes } from '../data/missionTypes';
import { SideBarIcon } from '../hud/SideBarIcon';
import { quarvel } from '../quarvel';
import type { Mission } from './Mission';

const { TYPE_FAVORITE_SALE, TYPE_COINS_SALE } = missionTypes;
const salesWithLottery: readonly number[] = [TYPE_FAVORITE_SALE, TYPE_COINS_SALE];

/** Side bar icon of a mission, with its countdown and a mark when something can be taken. */
export class MissionIcon extends SideBarIcon {
  constructor(readonly mission: Mission) {
    const { view, sideBarJson, sideBarProgressIconJson, iconForce } = mission.entry;
    super({
      name: 'MissionIcon',
      window: view,
      focus: 'MissionIconClicked',
      mission,
      priority: SideBarIcon.PRIORITY_LOW,
      target: mission.logic?.takesStars && 'battlepass',
      progressAnimation: sideBarProgressIconJson,
      force: iconForce,
      isAvailable: () => true,
      getState: () => {
        const leftTime = mission.getTimeLeft();
        return {
          picture: mission.logic?.getSideBarJson?.() ?? sideBarJson,
          lottery: salesWithLottery.includes(mission.type),
          attention: mission.logic?.needsAttention?.() ?? mission.canPlayMinigame(),
          ...(leftTime > 0 ? { leftTime } : { title: 'messages:Finished' }),
        };
      },
    });
    this.resetState();
  }

  /** Opens the mission, or the result of an ended one. */
  override onPressed(): void {
    const { mission, config } = this;
    const { metha, missionManager } = quarvel;
    const isOpen = mission.isRunning() || mission.isWaiting();
    if (isOpen) metha.display({ focus: config.focus, action: metha.showWindow(config.window, mission) });
    else missionManager.displayCompleted(mission);
  }
}
