import { humanReadableNumber } from '../../../core/humanReadableNumber';
import { noop } from '../../../core/noop';
import { Availables } from '../../../data/Availables';
import { quarvel } from '../../../quarvel';
import { ToolbarItem } from '../ToolbarItem';

/** Opens the leader board, on some platforms the platform's own. */
export class LeaderBoardToolbarItem extends ToolbarItem {
  constructor() {
    super(ToolbarItem.LEADER_BOARD);
    this.enabled = true;
  }

  override isVisible(): boolean {
    const { flags, user } = quarvel;
    return !flags.norest && user.checkAvailable(Availables.LEADER_BOARD);
  }

  override onClick(): void {
    const { metha, social, user } = quarvel;
    const userResult = humanReadableNumber(user.episode, user.level);
    if (social.showLeaderBoardBox) social.showLeaderBoardBox({ userResult }, noop);
    else metha.display({ focus: 'LeadersWindow', action: metha.showWindow('LeadersWindow') });
  }
}
