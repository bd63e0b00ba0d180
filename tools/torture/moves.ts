import { composeLevel } from '../../content/island/composeLevel';
import { handClock } from '../../merge/model/testing/handClock';
import { playRandomly } from '../../merge/model/testing/playRandomly';
import { report } from '../report';
import { silently } from '../silently';

const SEEDS = 10;
const MOVES = 10_000;

/** Plays random moves on the real island: no unit may be lost or doubled, and no amount may become negative. */
export function run(): void {
  for (let seed = 1; seed <= SEEDS; seed++)
    report(
      `seed ${seed}, ${MOVES} moves`,
      silently(() => playRandomly({ level: composeLevel(), seed, moves: MOVES })).faults,
    );
  handClock.release();
}
