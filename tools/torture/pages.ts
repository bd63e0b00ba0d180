import { run as runCommand } from '../prepare.mjs';

const KILLS = 150;

/** Crashes, leaves and closes real pages right after a move, and in a level of the example game. */
export function run(): void {
  process.env.KILLS = String(KILLS);
  runCommand(
    'vitest',
    'run',
    '--project',
    'games',
    'tests/kills.test.ts',
    'tests/stones.test.ts',
    '-t',
    'a killed page',
  );
}
