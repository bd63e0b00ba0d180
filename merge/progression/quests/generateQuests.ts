import { parseInterval } from '../../../framework/core/time/parseInterval';
import { Families } from '../../model/families/Families';
import { getKey } from '../../model/unitKeys';
import type { QuestRow } from './QuestRow';

const TYPES = ['hero', 'resource', 'magicplant'];

/** Returns a quest for each stage of heroes, resources and the magic plant. Discovering the one before starts it. */
export function generateQuests(known: Readonly<Record<string, QuestRow>>): Record<string, QuestRow> {
  const quests: Record<string, QuestRow> = {};
  for (const { code, type, units } of Object.values(Families)) {
    if (!type || !TYPES.includes(type) || code === 'dwarf') continue;
    for (const [stage, { temporary, buildable }] of units.entries()) {
      const unit = { code, stage };
      if (stage === 0 || temporary || known[getKey(unit)]) continue;
      const isBuilt = buildable && parseInterval(buildable) > 0;
      quests[getKey(unit)] = {
        // The first stage of the magic plant comes as a surprise, without a quest.
        trigger: type === 'magicplant' && stage === 1 ? undefined : { code, stage: stage - 1 },
        quest: { type: isBuilt ? 'build' : 'spawn', unit },
      };
    }
  }
  return quests;
}
