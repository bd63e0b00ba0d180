import type { BundleSource } from '../../../../content/source';
import { Random } from '../../../../framework/core/Random';
import { Field } from '../../Field';
import type { StonesContent } from '../../StonesContent';

const LEVELS_PER_EPISODE = 15;
const COLOURS = 'rgby';
/** Moves beyond those of a player who always removes the largest group. */
const SPARE_MOVES = 2;

/** Levels of each episode that are announced as hard or tricky. */
const HARD = [6, 13];
const TRICKY = [9];

/** Creates the same level for the same number. Later levels have more stones and colours. */
function createLevel(number: number): StonesContent {
  const width = 4 + Math.min(3, Math.floor(number / 4));
  const height = 4 + Math.min(4, Math.floor(number / 3));
  const colours = number < 3 ? 2 : number < 12 ? 3 : 4;
  Random.seed(number + 1);
  const draw = () => COLOURS[Random.random(0, colours - 1)]!;
  const stones = Array.from({ length: height }, () => Array.from({ length: width }, draw).join(''));
  return { stones, moves: countMoves(Field.fromRows(stones)) + SPARE_MOVES };
}

function countMoves(field: Field): number {
  let moves = 0;
  while (!field.isEmpty) {
    const groups = field.columns.flatMap((stones, column) => stones.map((_, row) => field.findGroup({ column, row })));
    field.remove(groups.reduce((largest, group) => (group.length > largest.length ? group : largest)));
    moves++;
  }
  return moves;
}

const createEpisode = (name: number | string, { isSeason = false } = {}): BundleSource => ({
  bundle: `episode_${name}`,
  jsons: {
    levels: () =>
      Array.from({ length: LEVELS_PER_EPISODE }, (_, level) => ({
        // Special levels are as difficult as those of the first episode.
        ...createLevel((Number(name) || 0) * LEVELS_PER_EPISODE + level),
        hard: !isSeason && HARD.includes(level),
        tricky: !isSeason && TRICKY.includes(level),
      })),
  },
});

export const bundles: BundleSource[] = [
  ...[0, 1, 'daily_levels'].map((name) => createEpisode(name)),
  ...['valentines', 'easter', 'summer'].map((season) => createEpisode(`bonus_world_${season}`, { isSeason: true })),
];
