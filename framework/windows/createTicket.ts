import { missionTypes } from '../data/missionTypes';
import { Spine } from '../ui/spine/Spine';

/** Creates the season's animated ticket: `animation` is the golden one, `animation2` the free one. */
export function createTicket(missionType?: number, animation = 'animation'): Spine {
  const isForShopping = missionType === missionTypes.TYPE_PURCHASE_BATTLEPASS;
  const ticket = new Spine(`@battle_pass#json#${isForShopping ? 'purchase_' : ''}ticket_json`);
  ticket.setIdle(animation);
  return ticket;
}
