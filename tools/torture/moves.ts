import { composeLevel } from '../../content/island/composeLevel';
import { handClock } from '../../merge/model/testing/handClock';
import { playRandomly } from '../../merge/model/testing/playRandomly';
import { report } from '../report';
import { silently } from '../silently';

const SEEDS = 10;
const MOVES = 10_000;

/** Plays the real island at random for a long time: no unit may get lost or doubled, no amount fall below zero. */
export function run(): void {
  for (let seed = 1; seed <= SEEDS; seed++)
    report(
      `seed ${seed}, ${MOVES} moves`,
      silently(() => playRandomly({ level: composeLevel(), seed, moves: MOVES })).faults,
    );
  handClock.release();
}
