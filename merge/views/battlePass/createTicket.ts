import { missionTypes } from '../../../framework/data/missionTypes';
import { Spine } from '../../../framework/ui/spine/Spine';

/** The ticket of a season: golden, or with `animation2` the one that everybody has. */
export function createTicket(missionType: number, animation = 'animation'): Spine {
  const ticket = new Spine(
    missionType === missionTypes.TYPE_PURCHASE_BATTLEPASS
      ? '@battle_pass#json#purchase_ticket_json'
      : '@battle_pass#json#ticket_json',
  );
  ticket.setIdle(animation);
  return ticket;
}
