import { define } from '../draw/drawing';
import type { Picture } from '../source';
import { bust } from '../ui/portraits';

/** Clips a hero to the round sign. The hat may overlap its upper edge. */
const WINDOW = '<clipPath id="%id"><path d="M0 0H72V36H69A33 33 0 0 1 3 36H0Z"/></clipPath>';

/** Portraits for the signs over land that requires a hero. */
export const heroIcons: Picture[] = (['dwarf', 'king', 'bear', 'elf', 'warlock', 'troll', 'knight'] as const).map(
  (hero) => ({
    key: `small_icon_${hero}`,
    width: 72,
    height: 78,
    svg: () => `<g clip-path="${define(WINDOW)}">${bust(hero, 37, 70, 68)}</g>`,
  }),
);
