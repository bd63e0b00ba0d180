import { define } from '../draw/drawing';
import type { Picture } from '../source';
import { bust } from '../ui/portraits';

/** The round window of the sign that asks for a hero: its lower half cuts him off, his hat may look out above. */
const WINDOW = '<clipPath id="%id"><path d="M0 0H72V36H69A33 33 0 0 1 3 36H0Z"/></clipPath>';

/** The heads of the heroes, for the signs over closed land. */
export const heroIcons: Picture[] = (['dwarf', 'king', 'bear', 'elf', 'warlock', 'troll', 'knight'] as const).map(
  (hero) => ({
    key: `small_icon_${hero}`,
    width: 72,
    height: 78,
    svg: () => `<g clip-path="${define(WINDOW)}">${bust(hero, 37, 70, 68)}</g>`,
  }),
);
