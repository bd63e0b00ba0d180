import { composeLevel } from '../../content/island/composeLevel';
import { damageRecords } from '../../merge/model/testing/damageRecords';
import { handClock } from '../../merge/model/testing/handClock';
import { report } from '../report';
import { silently } from '../silently';

const SEEDS = 5;
const STARTS = 3000;

/** Starts the game with stored records in which one value is damaged, at any depth. */
export function run(): void {
  for (let seed = 1; seed <= SEEDS; seed++) {
    const { starts, faults } = silently(() => damageRecords({ level: composeLevel(), seed, starts: STARTS }));
    report(`seed ${seed}, ${starts} starts with a damaged value`, faults);
  }
  handClock.release();
}
