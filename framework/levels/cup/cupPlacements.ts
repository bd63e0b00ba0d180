import { FREE_FOCUS, type Moment, ONSHOW_OR_STARTUP, type Placement } from '../../flow/placements/Placement';
import { quarvel } from '../../quarvel';
import { DailyCup } from './DailyCup';

const BETWEEN_GAMES: readonly Moment[] = ['INTERMEDIATE', 'AFTER_GAME_FINISH', ...ONSHOW_OR_STARTUP];

const isPlayed = (cup: DailyCup | undefined): cup is DailyCup => cup !== undefined && DailyCup.IsAvailable(cup.type);
const hasPrize = (cup?: DailyCup) => isPlayed(cup) && cup.calcRewardPlace() !== undefined;

/** Before the offers, which have the priority 0: only one window opens at a time. */
const PRIZE_PRIORITY = 0.5;

/** Keeps the cups up to date and pays their prizes. */
export const cupPlacements = (): Placement[] => [
  {
    name: 'dailyCupReward',
    at: FREE_FOCUS,
    priority: PRIZE_PRIORITY,
    filter: () => quarvel.environment.isDailyCupScene() && hasPrize(quarvel.dailyCup),
    action: () => quarvel.dailyCup?.giveReward(),
  },
  {
    name: 'weeklyCupReward',
    at: ['FREE_FOCUS_MAIN'],
    priority: PRIZE_PRIORITY,
    filter: () => hasPrize(quarvel.weeklyCup),
    action: () => quarvel.weeklyCup?.giveReward(),
  },
  {
    name: 'dailyCup',
    at: BETWEEN_GAMES,
    filter: () => isPlayed(quarvel.dailyCup),
    action: () => quarvel.dailyCup?.reload(),
  },
  {
    name: 'weeklyCup',
    at: BETWEEN_GAMES,
    filter: () => isPlayed(quarvel.weeklyCup),
    action: () => quarvel.weeklyCup?.reload(),
  },
];
