import type { Picture } from '../source';
import { bust } from '../ui/portraits';

/** The heads of the heroes, for the signs that ask for one of them. */
export const heroIcons: Picture[] = (['dwarf', 'king', 'bear', 'elf', 'warlock', 'troll', 'knight'] as const).map(
  (hero) => ({ key: `small_icon_${hero}`, width: 72, height: 78, svg: () => bust(hero, 38, 78, 70) }),
);
