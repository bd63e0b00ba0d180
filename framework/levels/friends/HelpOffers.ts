import { Random } from '../../core/Random';
import { read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import { hasPaused } from '../../core/time/wallClock';
import { Availables } from '../../data/Availables';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';

/** The price of the help: invited friends, gold, or a watched advert with its analytics event. */
export type HelpWay = { request: string } | { price: number } | { video: string };

export interface HelpOffer {
  interval: string;
  /** Offers with the same name share their interval. */
  storedUnder?: string;
  amount: () => number;
  /** Image in the bundle "help_from_friends". */
  icon: string;
  /** Prefix of the analytics events. */
  event: string;
  way: HelpWay;
}

const moves = {
  interval: '1 hour',
  storedUnder: 'addmoves',
  amount: () => quarvel.social.helpMoves,
  icon: 'help_moves',
};

/** All offers, by the names in their texts. */
export const HELP_OFFERS = {
  showhint: {
    interval: '1 day',
    amount: () => 1,
    icon: 'help_hint',
    event: 'hint_for_invite',
    way: { request: 'helpInviteFriends' },
  },
  addmoves: { ...moves, event: 'moves_for_buy', way: { price: 50 } },
  addmovesvideo: { ...moves, event: 'moves_for_video', way: { video: 'rewarded_add_moves_1' } },
  addlivesvideo: {
    interval: '30 minutes',
    amount: () => 1,
    icon: 'help_lives',
    event: 'lives_for_video',
    way: { video: 'rewarded_add_lives_1' },
  },
  addcoinsvideo: {
    interval: '30 minutes',
    amount: () => 30,
    icon: 'help_coins',
    event: 'coins_for_video',
    way: { video: 'rewarded_add_coins_1' },
  },
} satisfies Record<string, HelpOffer>;

export type HelpType = keyof typeof HELP_OFFERS;

/** Probability of an offer of moves at the start of a level. */
const MOVES_PROBABILITY = 0.12;
const readTimes = read.table(read.time);

const load = (): Record<string, number> => readTimes(DataLoader.load(DataLoaderTypes.HELP_FROM_FRIENDS)) ?? {};
const nameOf = (type: HelpType): string => (HELP_OFFERS[type] as HelpOffer).storedUnder ?? type;

/** Offers help in games with levels: moves, lives, gold or a hint. */
export const HelpOffers = {
  isAvailable(type: HelpType): boolean {
    const { config, user, rewardedAdsManager } = quarvel;
    const { way, interval }: HelpOffer = HELP_OFFERS[type];
    if (config.type === 'merge' || !user.checkAvailable(Availables.HELP_FROM_FRIENDS)) return false;
    if ('price' in way && user.gold < way.price) return false;
    if ('video' in way && !rewardedAdsManager.isAvailable('rewarded')) return false;
    const pause = config.debugMode && type !== 'showhint' ? '1 minute' : interval;
    return hasPaused(load()[nameOf(type)], parseInterval(pause));
  },

  /** Opens the offer's window if it is available. Calls back when the player has earned the help. */
  showIfCan(type: HelpType, onEarned: (amount: number) => void): boolean {
    if (!HelpOffers.isAvailable(type)) return false;
    DataLoader.save(DataLoaderTypes.HELP_FROM_FRIENDS, { ...load(), [nameOf(type)]: Date.now() });
    quarvel.eventLogger.logEvent(`${HELP_OFFERS[type].event}_show`);
    const request = { focus: 'HelpFromFriendsWindow', control: 'MenuBarGoldItem' };
    quarvel.metha.openWindow(request, 'HelpFromFriendsWindow', type, onEarned);
    return true;
  },

  /** Sometimes offers moves, for gold or for an advert. */
  showIfCanMoves(onEarned: (amount: number) => void): boolean {
    if (!quarvel.config.debugMode && Math.random() >= MOVES_PROBABILITY) return false;
    const types = (['addmoves', 'addmovesvideo'] as const).filter((type) => HelpOffers.isAvailable(type));
    const type = Random.choose(types);
    return type !== undefined && HelpOffers.showIfCan(type, onEarned);
  },
};
