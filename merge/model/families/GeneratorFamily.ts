import type { FamilyDraft, MiningTask } from './Family';
import { ShapeSquare } from './shapes';

/** Each stage has fewer, dearer and richer tasks; the last one of a cycle takes three hours. */
const stages = [
  { tasks: 7, exp: 15, energy: 5, last: { exp: 50, energy: 30 }, levels: 3 },
  { tasks: 6, exp: 30, energy: 10, last: { exp: 100, energy: 40 }, levels: 5 },
  { tasks: 5, exp: 50, energy: 15, last: { exp: 150, energy: 50 }, levels: undefined },
];

/** An endless source: a worked-out mine starts again, and climbs a stage after some cycles. */
export const GeneratorFamily = (resource: string): FamilyDraft => ({
  type: 'generator',
  resource,
  units: stages.map(({ tasks, exp, energy, last, levels }) => ({
    unmergeable: true,
    multicell: ShapeSquare,
    important: true,
    mineable: [
      ...Array.from({ length: tasks - 1 }, (): MiningTask => ({ time: '0 seconds', exp, energy })),
      { time: '3 hours', ...last },
    ],
    generator: { levels },
  })),
});
