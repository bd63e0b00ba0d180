import { QuestsConfig } from '../../progression/quests/QuestsConfig';
import type { TestWorld } from './TestWorld';

/** Returns everything that the player has, units by cell. */
export const describeGame = (world: TestWorld): Record<string, string | number> => ({
  ...world.describe(),
  coins: world.game.coins,
  wands: world.game.wands,
  rubies: world.player.gold,
  exp: world.player.exp,
  ...world.game.harvested.items,
  fogs: world.game.fogs.save().join(' '),
  ...describeQuests(world),
});

/** Quests for new players disappear at the next start, once the player has outgrown them. */
function describeQuests({ game }: TestWorld): Record<string, string> {
  const quests = game.quests.save().quests.filter(({ id }) => QuestsConfig[id]?.dynamic?.filter?.() !== false);
  return Object.fromEntries(quests.map((quest) => [`quest ${quest.id}`, JSON.stringify(quest)]));
}
