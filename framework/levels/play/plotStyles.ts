import { styleTable } from '../../core/styles/styles';
import type { Comics } from '../../flow/comics/Comics';
import type { DialogueStage } from '../../flow/dialogues/Dialogue';
import type { Level } from '../episodes/Level';

/**
 * Comics of the story: "begin", "finishEpisode" and the same with an episode's number, and the names of colours in
 * games with heroes. Games add theirs.
 */
export const comicses = styleTable<Record<string, Comics>>('comicses', {});

/** Names of the heroes' colours in `comicses`, by their codes. */
export const heroColors = styleTable<Record<string, string>>('heroColors', {});

/** A conversation on the main scene, with the bundles of its persons. */
export interface StoryDialogue {
  dialogue: readonly DialogueStage[];
  bundles?: readonly string[];
}

/** Dialogues after levels: "finishLevel" and the level's number as players see it. */
export const dialogues = styleTable<Record<string, StoryDialogue>>('dialogues', {});

export const getDialogueAfterLevel = (level: Level): StoryDialogue | undefined =>
  level.isRegular() ? dialogues[`finishLevel${level.getHumanReadableNumber()}`] : undefined;
