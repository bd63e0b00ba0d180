/** Somebody who speaks in dialogues. */
export interface Person {
  /** The key of the name on the plate. */
  title?: string;
  json?: string;
  minimalJson?: string;
  animation: string;
  idleAnimation: string;
  position: 'left' | 'right';
  styles: { width: number; height: number; offsetX: number; offsetY: number };
}

const width = 550;
const height = 500;

/** Where each figure stands in its box. */
const places: Record<string, Partial<Person['styles']>> = {
  worker: { offsetY: -60 },
  dwarf: { offsetY: -80 },
  king: { width: 700, offsetY: -60 },
  bear: { width: 700, offsetX: 85, offsetY: 10 },
  elf: { offsetY: 40 },
  warlock: { offsetY: -20 },
  troll: { offsetY: -45 },
  knight: { offsetX: 60, offsetY: -20 },
};

function createPerson(name: string, position: Person['position']): Person {
  return {
    title: `messages:Dialogue.person.${name}`,
    json: `@dialogues#json#${name}_json`,
    minimalJson: `@dialogues_minimal#json#${name}_minimal_json`,
    animation: 'dialogue',
    idleAnimation: 'idle',
    position,
    styles: { width, height, offsetX: 0, offsetY: 0, ...places[name] },
  };
}

/** Everybody who speaks on the island, each also as `…_right` on the other side. */
export const persons: Record<string, Person | Pick<Person, 'animation' | 'idleAnimation' | 'styles'>> = {
  default: { animation: 'dialogue', idleAnimation: 'idle', styles: { width, height, offsetX: 0, offsetY: 0 } },
  ...Object.fromEntries(
    Object.keys(places).flatMap((name) => [
      [name, createPerson(name, 'left')],
      [`${name}_right`, createPerson(name, 'right')],
    ]),
  ),
};
