import { at, on, scenePicture, type Thing } from '../art/scene';
import { dye, turnHue, within } from '../draw/colors';
import type { Picture } from '../source';

const flat = { shadow: 0 };
/** Head and shoulders without what is below. */
const bust = { ...flat, crop: { x: 0, y: 0, width: 1, height: 0.86 } };

/** The heads of the heroes, for the signs that ask for one of them. */
const heads: Record<string, Thing[]> = {
  dwarf: [
    at('man-beard', 0, 0, 58, { ...flat, recolour: within(20, 50, turnHue(-14)) }),
    on('military-helmet', 0, 26, 54),
  ],
  king: [at('prince', 0, 0, 68, bust)],
  bear: [at('bear', 0, 0, 60, flat), on('top-hat', 0, 42, 34)],
  elf: [at('woman-elf', 0, 0, 66, { ...bust, recolour: within(240, 330, dye('#4fae46')) })],
  warlock: [at('woman-mage', 0, 0, 66, { ...bust, recolour: within(180, 250, dye('#8a54e0')) })],
  troll: [at('ogre', 0, 0, 62, { ...flat, recolour: within(300, 360, dye('#6fae4a')) })],
  knight: [
    at('old-man', 0, 0, 56, flat),
    on('rescue-workers-helmet', 0, 16, 64, { recolour: dye('#9fb0d0', { saturation: 0.5, lightness: 1.1 }) }),
  ],
};

export const heroIcons: Picture[] = Object.entries(heads).map(([hero, things]) =>
  scenePicture(`small_icon_${hero}`, things),
);
