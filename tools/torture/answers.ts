import { composeLevel } from '../../content/island/composeLevel';
import { handClock } from '../../merge/model/testing/handClock';
import { spoilAnswers } from '../../merge/model/testing/spoilAnswers';
import { report } from '../report';
import { silently } from '../silently';

const SEEDS = 10;

/** Sends damaged copies of the player to their second device. */
export function run(): void {
  for (let seed = 1; seed <= SEEDS; seed++) {
    const faults = silently(() => spoilAnswers({ level: composeLevel(), seed }));
    report(
      `seed ${seed}, ${Object.keys(faults).length} kinds of damaged copies`,
      Object.entries(faults).flatMap(([name, list]) => list.map((fault) => `${name}: ${fault}`)),
    );
  }
  handClock.release();
}
