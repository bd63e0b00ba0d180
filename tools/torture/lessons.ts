import { run as runCommand } from '../prepare.mjs';

const GAMES = 20;

/** Plays many new games on four screens by touching only where the pointing hand is. */
export function run(): void {
  process.env.GAMES = String(GAMES);
  runCommand('vitest', 'run', '--project', 'games', 'tests/lessons.test.ts');
}
