import { quarvel } from '../../quarvel';
import { missionTypes } from '../missionTypes';
import type { Reward } from './Reward';

const isMergeGame = () => quarvel.config.type === 'merge';

/** Kinds of rewards that only some games pay, with the conditions. */
const conditions: { [Kind in keyof Reward]?: () => boolean } = {
  exp: () => isMergeGame() || Boolean(quarvel.heroes?.isAvailable()),
  coins: isMergeGame,
  wands: isMergeGame,
  worker: isMergeGame,
  unit: isMergeGame,
  herolevels: () => quarvel.heroes !== undefined,
  stars: () => quarvel.starChest !== undefined,
  wardrobe: () => Boolean(quarvel.missionManager?.findByType(missionTypes.TYPE_WARDROBE)?.isRunning()),
};

/** True when the running game can pay this kind of reward. Others must not be drawn, displayed, sold or counted. */
export const isPayable = (kind: keyof Reward): boolean => conditions[kind]?.() ?? true;

/** Returns the part of a reward that the running game can pay, or undefined when nothing is left. */
export function keepPayable<Any extends Reward>(reward: Any): Any | undefined {
  const kinds = Object.entries(reward).filter(([kind]) => isPayable(kind as keyof Reward));
  return kinds.length > 0 ? (Object.fromEntries(kinds) as Any) : undefined;
}
