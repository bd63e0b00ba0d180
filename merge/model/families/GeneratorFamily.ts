import type { FamilyDraft, MiningTask } from './Family';
import { ShapeSquare } from './shapes';

/** Higher stages have fewer tasks with higher cost and reward. The last task of a cycle takes three hours. */
const stages = [
  { tasks: 7, exp: 15, energy: 5, last: { exp: 50, energy: 30 }, levels: 3 },
  { tasks: 6, exp: 30, energy: 10, last: { exp: 100, energy: 40 }, levels: 5 },
  { tasks: 5, exp: 50, energy: 15, last: { exp: 150, energy: 50 }, levels: undefined },
];

/** An endless source: an exhausted mine restarts and reaches the next stage after some cycles. */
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
