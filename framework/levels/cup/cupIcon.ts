import { humanReadableNumber } from '../../core/humanReadableNumber';
import { Messages } from '../../core/Messages';
import { Availables } from '../../data/Availables';
import type { SideBarIconConfig } from '../../hud/SideBarIcon';
import { quarvel } from '../../quarvel';
import { DailyCup } from './DailyCup';

const isOpen = (future = false) => DailyCup.IsAvailable(DailyCup.TYPE_DAILY, { future });

/** Returns the displayed number of the level that unlocks the cup. */
function getUnlockLevel(): number {
  const { episode = 0, level = 0 } = Availables.DAILY_CUP;
  return humanReadableNumber(episode, level);
}

/** Side bar icon of the daily cup. It appears one episode before the cup opens, locked. */
export const cupIcon: SideBarIconConfig = {
  name: 'DailyCupIcon',
  window: 'DailyCupScene',
  focus: 'DailyCupSceneFromIcon',
  control: ['toolbar', 'sidebar'],
  isAvailable: () => (isOpen() ? Boolean(quarvel.dailyCup?.isActive()) : isOpen(true)),
  getTipData: getUnlockLevel,
  force: { id: 18, text: 'messages:DailyCup.force' },
  getState: () => {
    const picture = '@mission_icons#json#dailycup_icon_json';
    if (!isOpen())
      return {
        picture,
        title: Messages.get('IconLocked.TextDefault', { levelNo: getUnlockLevel() }),
        locked: true,
      };
    const leftTime = quarvel.dailyCup?.getTimeLeft();
    const attention = quarvel.dailyCup?.isFinished();
    return { picture, attention, ...(leftTime ? { leftTime } : { title: 'messages:Finished' }) };
  },
};
