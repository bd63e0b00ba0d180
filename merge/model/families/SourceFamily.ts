import { createPrize } from './createPrize';
import type { FamilyDraft, MiningTask } from './Family';

const task = (time: string, exp: number, energy: number): MiningTask => ({ time, exp, energy });

const stump = [task('0 second', 5, 3), task('30 seconds', 20, 5)];
const sapling = [task('0 second', 5, 3), task('0 second', 20, 5), task('45 second', 25, 10), task('1 minute', 30, 15)];
const tree = [
  task('0 minute', 5, 5),
  task('0 minute', 20, 10),
  task('0 minute', 25, 15),
  task('45 seconds', 30, 20),
  task('1 minute', 35, 25),
  task('5 minute', 40, 30),
];

/** Trees and rocks of a resource. Odd stages can be mined; each even stage is the seed of the next. */
export const SourceFamily = (resource: string): FamilyDraft => ({
  type: 'source',
  resource,
  units: [
    { removable: true },
    { unmergeable: true, mineable: stump, ...createPrize(1, 1) },
    { removable: true },
    { unmergeable: true, mineable: sapling, ...createPrize(5, 2) },
    { removable: true },
    { unmergeable: true, mineable: tree, ...createPrize(10, 5) },
  ],
});
