import type { Person, PersonStyle } from '../../framework/flow/dialogues/dialogueStyle';

/** Each character's offset inside its box. */
const places: Record<string, Partial<PersonStyle>> = {
  worker: { offsetY: -60 },
  dwarf: { offsetY: -80 },
  king: { width: 700, offsetY: -60 },
  bear: { width: 700, offsetX: 85, offsetY: -40 },
  elf: { offsetY: -40 },
  warlock: { offsetY: -20 },
  troll: { offsetY: -45 },
  knight: { offsetX: 60, offsetY: -20 },
};

const box = { width: 550, height: 500, offsetX: 0, offsetY: 0 };
const movements = { animation: 'dialogue', idleAnimation: 'idle' };

const createPerson = (name: string, position: Person['position']): Person => ({
  ...movements,
  position,
  styles: {
    title: `messages:Dialogue.person.${name}`,
    json: `@dialogues#json#${name}_json`,
    minimalJson: `@dialogues_minimal#json#${name}_minimal_json`,
    ...box,
    ...places[name],
  },
});

/** All characters of dialogues. The `…_right` variant stands on the right side. */
export const persons: Record<string, Person | { styles: Partial<PersonStyle> }> = {
  default: { ...movements, styles: { ...box } },
  ...Object.fromEntries(
    Object.keys(places).flatMap((name) => [
      [name, createPerson(name, 'left')],
      [`${name}_right`, createPerson(name, 'right')],
    ]),
  ),
};
