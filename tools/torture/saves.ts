import { breakSaves } from '../../framework/data/testing/breakSaves';
import { report } from '../report';

const SEEDS = 200;
const SAVES = 500;

/** Saves to a local storage that is full, nearly full or interrupted. */
export function run(): void {
  const runs = Array.from({ length: SEEDS }, (_, index) => breakSaves(index + 1, SAVES));
  const sum = (key: 'contents' | 'refusals') => runs.reduce((total, one) => total + one[key], 0);
  report(
    `${SEEDS * SAVES} saves, ${sum('refusals')} of them refused, ${sum('contents')} states of local storage`,
    runs.flatMap(({ faults }) => faults),
  );
}
