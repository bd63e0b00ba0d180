import { missionTypes } from '../../../data/missionTypes';
import { Spine } from '../../../ui/spine/Spine';

/** Creates the season's animated ticket: `animation` is the golden one, `animation2` the free one. */
export function createTicket(missionType: number, animation = 'animation'): Spine {
  const ticket = new Spine(
    missionType === missionTypes.TYPE_PURCHASE_BATTLEPASS
      ? '@battle_pass#json#purchase_ticket_json'
      : '@battle_pass#json#ticket_json',
  );
  ticket.setIdle(animation);
  return ticket;
}
