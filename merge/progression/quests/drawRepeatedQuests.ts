import { Random } from '../../../framework/core/Random';
import type { QuestRecord } from './Quest';
import { RepeatedQuests } from './RepeatedQuests';

/** Draws up to `count` quests that aren't running. The result depends only on the seed and on the state of the game. */
export function drawRepeatedQuests(seed: number, count: number, running: readonly string[]): QuestRecord[] {
  Random.seed(seed);
  const rows = Random.shuffle(Object.entries(RepeatedQuests)).filter(([id]) => !running.includes(id));
  const drawn: QuestRecord[] = [];
  for (const [id, { quest, dynamic }] of rows) {
    if (drawn.length === count) break;
    if (dynamic?.filter?.() === false) continue;
    const goal = typeof quest.goal === 'object' ? Random.random(...quest.goal) : quest.goal;
    if (!dynamic?.getUnit) drawn.push({ id, goal });
    else {
      const unit = dynamic.getUnit();
      if (unit) drawn.push({ id, goal, unit });
    }
  }
  return drawn;
}
