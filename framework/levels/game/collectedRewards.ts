import { read } from '../../core/read';
import type { GameBase } from './GameBase';

/** `started` is the start of the tournament to which the items belong: later ones have the same type. */
const readCollected = read.record({ gold: read.amount, items: read.amount, started: read.time });

/**
 * Returns what the player has collected in the level, for the record of the game in progress. Undefined before the
 * first find. What every victory pays isn't in it, because the game adds that again.
 */
export function packCollected({ rewards, basicGoldReward = 0, gameMission }: GameBase): object | undefined {
  const gold = (rewards.gold ?? 0) - basicGoldReward;
  const items = rewards.clover ?? 0;
  if (!gold && !items) return undefined;
  return { ...(gold && { gold }), ...(items && { items, started: gameMission?.started }) };
}

/** Adds what `packCollected` returned. Items of a tournament that is over are lost with it. */
export function restoreCollected(game: GameBase, collected: unknown): void {
  const { gold, items, started } = readCollected(collected) ?? {};
  const { gameMission } = game;
  if (gold) game.addGoldReward(gold, true);
  if (items && gameMission && gameMission.started === started) game.addClover(gameMission.type, items, true);
}
