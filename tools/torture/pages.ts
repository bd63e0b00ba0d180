import { run as runCommand } from '../prepare.mjs';

const KILLS = 150;

/** Crashes, leaves and closes real pages right after a move. */
export function run(): void {
  process.env.KILLS = String(KILLS);
  runCommand('vitest', 'run', '--project', 'games', 'tests/kills.test.ts');
}
