import { goldStar } from '../../skeletons/effects/lights';
import { makeSideIcons, small } from '../../skeletons/icons';
import type { BundleSource } from '../../source';
import { bonusWorlds } from './bonusWorld';
import { cup } from './cup';
import { gift } from './gift';
import { slotMachine } from './slotMachine';

const pass: BundleSource = {
  bundle: 'mission_icons',
  skeletons: makeSideIcons({ battle_pass_star_json: [small(goldStar, 0, 0, 1.9)] }),
};

/** Art of the daily cup, the battle pass and the mini-games. */
export const bundles: BundleSource[] = [pass, gift, ...cup, slotMachine, ...bonusWorlds];
