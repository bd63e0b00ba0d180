import { composeLevel } from '../../content/island/composeLevel';
import { handClock } from '../../merge/model/testing/handClock';
import { playRandomly } from '../../merge/model/testing/playRandomly';

const SEEDS = 5;
const MOVES = 10000;

/** Plays the real island at random for a long time: no unit may get lost or doubled, no amount fall below zero. */
export function run(): void {
  const { log } = console;
  for (let seed = 1; seed <= SEEDS; seed++) {
    // The game tells the console what it loads.
    console.log = () => {};
    const start = performance.now();
    const { faults } = playRandomly({ level: composeLevel(), seed, moves: MOVES });
    console.log = log;
    const seconds = ((performance.now() - start) / 1000).toFixed(1);
    console.log(`seed ${seed}: ${faults.length === 0 ? `${MOVES} moves in ${seconds} s, no rule broken` : 'BROKEN'}`);
    for (const fault of faults) console.log(`  ${fault}`);
  }
  handClock.release();
}
