/*
 * Ties the figure builders to the bundle and skeleton names under which they are listed. Each
 * skeleton is given a function and not a finished figure, so a builder that needs arguments is
 * wrapped in an arrow function. A name may occur in two bundles: jinn_json has a special_offer
 * movement in specialenergyofferwindow and an idle one in slave_missions.
 */
import type { BundleSource } from '../../source';
import { bolt, goldCoin, goldStar } from '../effects/lights';
import type { Draw } from '../rig/figure';
import { skeleton } from '../rig/skeleton';
import { barrel } from './barrel';
import { farLands } from './farLands';
import { feastBoard, trader } from './feast';
import { flyingHint } from './flyingHint';
import { giftBox } from './giftBox';
import { energy, lamp, spirit } from './jinn';
import { axe, crate, lottery } from './lottery';
import { piggyBank } from './piggy';
import { premium } from './premium';
import { sparkles } from './sparkles';
import { ticket } from './ticket';

/**
 * Body colours of the two kinds of bug; trader derives the darker half and the wing's outline from
 * them.
 */
const [ENERGY, COINS] = ['#ff9a3c', '#5ab85a'];
/**
 * Yields three skeletons whose names start with the given word, such as energy_bug_small. At sizes
 * 0.6, 0.8 and 1 they measure 156 by 144, 208 by 192 and 260 by 240, and just the big one gets
 * animation2.
 */
const bugs = (name: string, color: string, sign: Draw) => [
  skeleton(`${name}_bug_small`, () => trader(color, sign, 0.6, false)),
  skeleton(`${name}_bug_medium`, () => trader(color, sign, 0.8, false)),
  skeleton(`${name}_bug_big`, () => trader(color, sign, 1, true)),
];

/** Lotteries, passes, feasts and offers. */
export const offers: BundleSource[] = [
  { bundle: 'adsbarrel', skeletons: [skeleton('adsbarrel_json', barrel)] },
  { bundle: 'flyinghint', skeletons: [skeleton('flying_hint_json', flyingHint)] },
  {
    bundle: 'battle_pass',
    skeletons: [
      skeleton('ticket_json', () => ticket(goldStar)),
      skeleton('purchase_ticket_json', () => ticket(goldCoin)),
    ],
  },
  {
    bundle: 'energylotterywindow',
    skeletons: [
      skeleton('energy_lottery_json', lottery),
      skeleton('energy_lottery_icon_json', crate),
      skeleton('energy_lottery_axe_json', axe),
    ],
  },
  {
    bundle: 'specialenergyofferwindow',
    skeletons: [skeleton('jinn_lamp_json', lamp), skeleton('jinn_json', () => spirit({ special_offer: 'talk' }))],
  },
  {
    bundle: 'slave_missions',
    skeletons: [skeleton('jinn_json', () => spirit({ idle: 'idle' })), skeleton('energy_animation', energy)],
  },
  { bundle: 'tile_shop', skeletons: [skeleton('shop_sparkles_json', sparkles)] },
  { bundle: 'subscription_window', skeletons: [skeleton('subscription_json', premium)] },
  { bundle: 'piggybank_window', skeletons: [skeleton('piggy_json', piggyBank)] },
  { bundle: 'buyfogwindow', skeletons: [skeleton('island_items_json', farLands)] },
  { bundle: 'starter_pack', skeletons: [skeleton('pack_json', giftBox)] },
  {
    bundle: 'energy_feast',
    skeletons: [
      skeleton('feast_mission_board', feastBoard),
      ...bugs('energy', ENERGY, bolt),
      ...bugs('coins', COINS, goldCoin),
    ],
  },
];
