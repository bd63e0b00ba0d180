import { Messages } from '../../core/Messages';
import { ONE_DAY } from '../../core/time/durations';
import { missionTypes } from '../../data/missionTypes';
import { SideBarIcon } from '../../hud/SideBarIcon';
import { Missions } from '../../missions/Missions';
import { quarvel } from '../../quarvel';
import { BonusWorldConfig, readBonusWorldType } from './BonusWorldConfig';

const ANNOUNCEMENT_MS = 7 * ONE_DAY;

/** Announces the next bonus world. When its time has come, a tap opens it. */
export class BonusWorldLockedIcon extends SideBarIcon {
  constructor() {
    const event = quarvel.eventManager.getNextFeatureEvent('bonusworld');
    super({
      name: 'BonusWorldLockedIcon',
      window: 'BonusWorldScene',
      focus: 'reloadMainScene',
      isTeaser: true,
      isAvailable: () => {
        const entry = Missions.entries.get(missionTypes.TYPE_BONUS_WORLD);
        const { eventManager, user } = quarvel;
        if (!event || event.getTimeLeft() <= 0 || !entry || eventManager.isActive('bonusworld')) return false;
        return user.checkAvailable(entry.available, { future: true }) && event.getTimeBeforeStart() <= ANNOUNCEMENT_MS;
      },
      getState: () => {
        const leftTime = event!.getTimeBeforeStart();
        const picture = BonusWorldConfig[readBonusWorldType(event!.options.bonusWorldType)].sideBarJson;
        return { picture, leftTime, locked: leftTime > 0 };
      },
    });
  }

  override getLockedTip(): string {
    return Messages.get('IconLocked.TipTimer');
  }

  /** Opens the main scene again: its start updates the running events and starts the mission. */
  override onPressed(): void {
    const { metha, sideBar } = quarvel;
    sideBar.removeIcon(this);
    metha.display({ focus: 'reloadMainScene', action: (next) => metha.gotoMainScene(next) });
  }
}
