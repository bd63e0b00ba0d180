import { quarvel } from '../../../framework/quarvel';
import { getKey } from '../unitKeys';
import type { TestWorld } from './TestWorld';

/** Counts everything that the player has, regardless of its cell, so that random positions make no difference. */
export function countBelongings(world: TestWorld): Record<string, number> {
  const { game, player } = world;
  const { quests, workers, harvested, unitsLibrary, unitsShop } = game;
  // Refill the stalls, as opening them would.
  const stalls = Object.values(unitsShop).filter((shop) => shop.isKnown());
  for (const stall of stalls) stall.init();
  const counts: Record<string, number> = {
    coins: game.coins,
    wands: game.wands,
    rubies: player.gold,
    level: player.level,
    exp: player.exp,
    energy: quarvel.lives.amount,
    builders: workers.countRegularTotal(),
  };
  const things = [
    ...Object.values(world.describe()),
    ...game.fogs.save(),
    ...stalls.flatMap((stall) => stall.save()?.buyed ?? []).map((purchase) => `bought ${getKey(purchase)}`),
    ...workers.listBusy().map(({ unit, start, duration }) => `${unit?.getKey()} until ${start! + duration!}`),
  ];
  for (const [fruit, amount] of Object.entries(harvested.items)) counts[`${fruit} in the larder`] = amount;
  for (const [code, stages] of Object.entries(unitsLibrary.save().opened ?? {}))
    counts[`${code} known`] = Number(stages);
  for (const thing of things) counts[thing] = (counts[thing] ?? 0) + 1;
  // Quests for new players disappear at the next start, once the player has outgrown them.
  for (const { id, progress, dynamic } of quests.quests)
    if (dynamic.filter?.() !== false) counts[`quest ${id}`] = progress;
  return counts;
}
