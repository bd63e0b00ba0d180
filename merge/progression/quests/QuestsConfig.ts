import { bundles } from '../../../framework/resources/bundles';
import { getDocument } from '../../../framework/resources/documents';
import { generateQuests } from './generateQuests';
import type { DialogueLine, QuestRow, QuestRule } from './QuestRow';
import { RepeatedQuests } from './RepeatedQuests';
import { scriptedQuests } from './scriptedQuests';

interface QuestData {
  quests: Record<string, { goal?: QuestRule['goal']; prize?: QuestRule['prize']; dialogue?: DialogueLine[] }>;
}

const written = { ...scriptedQuests, ...RepeatedQuests };

/** All quests by id. Quests that start together are announced in this order. */
export const QuestsConfig: Record<string, QuestRow> = { ...written, ...generateQuests(written) };

let isComplete = false;

/** Adds goals, rewards and dialogues from the quests document, which is loaded at start with the table of bundles. */
export function completeQuestsConfig(): void {
  const data = getDocument<QuestData>(bundles.main?.jsons.quests_data_json);
  if (isComplete || !data) return;
  isComplete = true;
  for (const [id, row] of Object.entries(QuestsConfig)) {
    const entry = data.quests[id];
    const { goal, prize, dialogue } = entry ?? {};
    row.dialogue = dialogue;
    Object.assign(row.quest, { goal, prize });
    if (!entry) console.error(`No data for quest '${id}'`);
    else if (!goal) console.error(`No goal specified for quest '${id}'`);
    else if (!prize) console.error(`No prize specified for quest '${id}'`);
  }
}
