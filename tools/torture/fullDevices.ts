import { composeLevel } from '../../content/island/composeLevel';
import { handClock } from '../../merge/model/testing/handClock';
import { starveSaves } from '../../merge/model/testing/starveSaves';
import { report } from '../report';
import { silently } from '../silently';

const SEEDS = 10;
const MOVES = 2000;

/** Plays random moves while local storage has room for a few more writes, or for none. */
export function run(): void {
  for (let seed = 1; seed <= SEEDS; seed++) {
    const { contents, refusals, faults } = silently(() => starveSaves({ level: composeLevel(), seed, moves: MOVES }));
    report(`seed ${seed}, ${MOVES} moves, ${refusals} of them refused, ${contents} states of local storage`, faults);
  }
  handClock.release();
}
