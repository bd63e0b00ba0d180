import { dialogueViewStyle, type Person } from '../../flow/dialogues/dialogueStyle';
import { Metha } from '../../flow/Metha';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';

const MAX_PERSONS = 100;

/**
 * Adds the characters of a farm's or a home's dialogues to the styles: "person0", "person1" and so on, up to the first
 * missing one. A character that has its own style keeps it. Call it when the game around the levels is created.
 */
export function collectPersons(): void {
  const { persons } = dialogueViewStyle;
  const isFarm = quarvel.metha.getType() === Metha.FARM;
  for (let number = persons.person0 ? 1 : 0; number < MAX_PERSONS; number++) {
    const name = `person${number}`;
    const bundle = isFarm ? name : 'homefix_windows';
    if (!bundles[bundle]?.jsons[name]) return;
    const styles = { ...persons.default.styles, json: `@${bundle}#json#${name}`, title: `messages:${name}` };
    persons[name] ??= { ...persons.default, styles } as Person;
  }
}

/** Throws an error that names the first item of a farm's quests without an image. */
export function checkQuestItems(items: readonly string[]): void {
  const missing = items.find((_, index) => !bundles.farm_windows?.frames[`item${index}`]);
  if (missing) throw new Error(`No questItem resource - ${missing}`);
}

/** Throws an error that names the first speaker without a style. */
export function checkSpeakers(names: readonly string[]): void {
  const missing = names.find((name) => !dialogueViewStyle.persons[name]);
  if (missing) throw new Error(`No person: ${missing}`);
}
