import { Families } from '../../merge/model/families/Families';

/** So many of the last stages of a family are skeletal animations instead of still pictures, by its type or code. */
const living: Record<string, number> = {
  hero: 1,
  worker: 1,
  specialoffer: 1,
  // The scaffold and the castle.
  resource: 2,
  generator: 3,
  wands: 6,
  dish: 20,
};

/** The names of all stages of a family's units, by the code of the family: still ones and living ones. */
export const unitStages: Record<string, { still: string[]; living: string[] }> = Object.fromEntries(
  Object.values(Families)
    // The further cells of a large unit show nothing of their own.
    .filter(({ code }) => code !== 'multiCellBody')
    .map(({ code, type, units }) => {
      const names = units.map((_, stage) => `unit_${code}${stage + 1}`);
      const first = units.length - (living[code] ?? living[type ?? ''] ?? 0);
      return [code, { still: names.slice(0, first), living: names.slice(first) }];
    }),
);
