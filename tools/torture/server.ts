import { composeLevel } from '../../content/island/composeLevel';
import { handClock } from '../../merge/model/testing/handClock';
import { syncAtRandom } from '../../merge/model/testing/syncAtRandom';
import { report } from '../report';
import { silently } from '../silently';

const SEEDS = 20;
const MOVES = 1000;

/**
 * Plays on several devices in turn, with a game server that refuses requests, is slow, sends invalid data, loses its
 * responses or is offline.
 */
export function run(): void {
  for (let seed = 1; seed <= SEEDS; seed++) {
    const isNew = seed % 2 === 1;
    const { faults, requests } = silently(() => syncAtRandom({ level: composeLevel(), seed, moves: MOVES, isNew }));
    report(`seed ${seed}, ${MOVES} moves and ${requests} requests to a failing server`, faults);
  }
  handClock.release();
}
