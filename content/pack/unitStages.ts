import { Families } from '../../merge/model/families/Families';

/** Number of last stages that are skeletons instead of still images, by family type or code. */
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

/** Names of all stages of each family: still images and skeletons. */
export const unitStages: Record<string, { still: string[]; living: string[] }> = Object.fromEntries(
  Object.values(Families)
    // The further cells of a large unit have no image.
    .filter(({ code }) => code !== 'multiCellBody')
    .map(({ code, type, units }) => {
      const names = units.map((_, stage) => `unit_${code}${stage + 1}`);
      const first = units.length - (living[code] ?? living[type ?? ''] ?? 0);
      return [code, { still: names.slice(0, first), living: names.slice(first) }];
    }),
);
