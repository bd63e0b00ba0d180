import type { BundleSource } from '../source';
import { questGoals } from './goals';
import { questStories } from './stories';

export { questStories };

/** Assigns the story's lines to the message keys that dialogues use. */
export function storyTexts(stories: Record<string, readonly string[]>): Record<string, string> {
  return Object.fromEntries(
    Object.entries(stories).flatMap(([id, lines]) => lines.map((text, i) => [textKey(id, i), text])),
  );
}

function textKey(quest: string, line: number): string {
  return `Quest.${quest}.step${line + 1}`;
}

function dialogueOf(quest: string) {
  return questStories[quest]?.map(([person, , person2], i) => ({
    text: `messages:${textKey(quest, i)}`,
    person,
    ...(person2 && { person2 }),
  }));
}

function questData() {
  const quests = Object.entries(questGoals).map(([id, { goal, prize }]) => {
    const dialogue = dialogueOf(id);
    return [id, { ...(dialogue && { dialogue }), goal, prize }];
  });
  return { quests: Object.fromEntries(quests) };
}

/** Part of the manifest, because the game reads it before any bundle is loaded. */
const quests = { url: 'quarvel/src/hollowmere/quests_data.json', data: questData };

export const bundles: BundleSource[] = [{ bundle: 'main', inline: { quests_data_json: quests } }];
