import { composeLevel } from '../../content/island/composeLevel';
import { handClock } from '../../merge/model/testing/handClock';
import { killAtRandom } from '../../merge/model/testing/killAtRandom';
import { report } from '../report';
import { silently } from '../silently';

const SEEDS = 20;
const MOVES = 5000;

/** Plays random moves, half of the runs as a new player, and kills the page after every single move. */
export function run(): void {
  for (let seed = 1; seed <= SEEDS; seed++) {
    const isNew = seed % 2 === 1;
    const { faults, world } = silently(() => killAtRandom({ level: composeLevel(), seed, moves: MOVES, isNew }));
    const counts = new Map<string, number>();
    for (const { type } of world.events) counts.set(type, (counts.get(type) ?? 0) + 1);
    const kinds = [...counts].map(([type, count]) => `${count} ${type}`).join(', ');
    report(`seed ${seed}, killed after each of ${MOVES} moves (${kinds})`, faults);
  }
  handClock.release();
}
