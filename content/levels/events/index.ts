import { goldStar } from '../../skeletons/effects/lights';
import { makeSideIcons, small } from '../../skeletons/icons';
import { ticket } from '../../skeletons/offers/ticket';
import type { Draw } from '../../skeletons/rig/figure';
import type { BundleSource } from '../../source';
import { bonusWorlds } from './bonusWorld';
import { cup } from './cup';
import { gift } from './gift';
import { slotMachine } from './slotMachine';

const goldenTicket: Draw = () => `<g transform="rotate(-12) scale(.72)">${ticket(goldStar).parts[0]!.draw!()}</g>`;

const pass: BundleSource = {
  bundle: 'mission_icons',
  skeletons: makeSideIcons({
    battlepass_icon_json: [goldenTicket, small(goldStar, 0, 0, 0.9)],
    battle_pass_star_json: [small(goldStar, 0, 0, 1.9)],
  }),
};

/** Art of the daily cup, the battle pass and the mini-games. */
export const bundles: BundleSource[] = [pass, gift, ...cup, slotMachine, ...bonusWorlds];
