import type { FamilyType } from '../families/Family';
import type { Merge } from '../Merge';
import type { Unit } from '../Unit';
import { HeroItem, Maybe, type Pick, Probability, Times } from './picks';

/** Returns the prizes of a mining task. */
type MineRule = (game: Merge, unit: Unit, task: number) => Pick[];

const worker: Pick = { code: 'worker', stage: 0 };
const crystal: Pick = { code: 'crystal', stage: 0 };
const rubies: Pick = { code: 'rubies', stage: 0 };
const coins: Pick = { code: 'coins', stage: 0 };
const moreCoins: Pick = { code: 'coins', stage: 1 };
const anyResource: Pick = { type: 'resource', stage: 0 };
const anyFruit: Pick = { type: 'fruit', stage: 0 };

const isLastTask = (unit: Unit, task: number) => task === unit.getData().mineable!.length - 1;

/** Prizes of each task except the last, for the first two stages of the resource. Later tasks give rarer units. */
const SourceTasks: ((game: Merge, raw: Pick, better: Pick) => Pick[])[] = [
  (game, raw) => [...Times(2, raw), ...HeroItem(game, 0.25, 1)],
  (game, raw, better) => [
    ...Probability(4, better, [0.02, worker], [0.25, anyResource], [0.5, raw]),
    ...HeroItem(game, 0.35, 1),
  ],
  (game, raw, better) => [
    ...Probability(4, better, [0.13, worker], [0.13, coins], [0.15, anyResource], [0.25, raw]),
    ...HeroItem(game, 0.4, 1),
  ],
  (game, raw, better) => [
    ...Probability(5, better, [0.1, worker], [0.1, coins], [0.15, anyResource], [0.25, raw]),
    ...Maybe(0.1, anyFruit),
    ...HeroItem(game, 0.5, 2),
  ],
  (game, _raw, better) => [
    ...Probability(6, better, [0.06, worker], [0.1, crystal], [0.25, coins], [0.16, anyResource]),
    ...Maybe(0.25, anyFruit),
    ...HeroItem(game, 0.7, 2),
  ],
];

/** A source ends with its chest. A merged one also leaves a seed of the next stage. */
const SourceMine =
  (chest: number, seed?: number): MineRule =>
  (game, unit, task) => {
    const resource = unit.getResource()!;
    if (!isLastTask(unit, task)) {
      return SourceTasks[task]!(game, { code: resource, stage: 0 }, { code: resource, stage: 1 });
    }
    const prizes = [{ code: `${resource}chest`, stage: chest }];
    if (seed !== undefined && !unit.isGrounded()) prizes.push({ code: `${resource}source`, stage: seed });
    return prizes;
  };

const FruitMine: MineRule = (_game, { code }) =>
  Probability(5, { code, stage: 0 }, [0.166, { code, stage: 1 }], [0.166, coins]);

/** A generator gives seeds and materials, and money at the end of a cycle. */
const GeneratorMine =
  (count: number, seeds: number[], materials: number[], extra: Pick[]): MineRule =>
  (_game, unit, task) => {
    const code = unit.getResource()!;
    const chances = [
      ...seeds.map((chance, index): [number, Pick] => [chance, { code: `${code}source`, stage: 2 * index }]),
      ...materials.map((chance, stage): [number, Pick] => [chance, { code, stage }]),
    ];
    const picks = Probability(count, { code, stage: materials.length }, ...chances);
    return isLastTask(unit, task) ? [...picks, ...extra] : picks;
  };

/** Mining rules by family type and stage. */
export const Mines: Partial<Record<FamilyType, Readonly<Record<number, MineRule>>>> = {
  fruit: { 5: FruitMine },
  source: { 1: SourceMine(0, 2), 3: SourceMine(1, 4), 5: SourceMine(2) },
  generator: {
    0: GeneratorMine(3, [0.75], [], [coins, coins, coins, rubies]),
    1: GeneratorMine(4, [0.35, 0.35], [0.15], [coins, coins, coins, coins, rubies]),
    2: GeneratorMine(5, [0.2, 0.3, 0.3], [0.1], [moreCoins, moreCoins, rubies]),
  },
};
