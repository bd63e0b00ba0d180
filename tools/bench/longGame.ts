import { execFile } from 'node:child_process';
import { join } from 'node:path';
import { parseArgs, promisify } from 'node:util';
import type { Memories } from '../longGame/Diary';

const PLAY = join(import.meta.dirname, '../longGame/play.ts');
/** Days in which every visit should bring something new. */
const FIRST_DAYS = 14;

/**
 * Simulates sensible players from their first start and prints when they reach each land, hero and level:
 * `npm run bench longGame -- --days 30 --visits 5`. `--seeds 1,2,3` selects other players, `--save FOLDER` stores their
 * records at each new level.
 */
export async function run(): Promise<void> {
  const { values } = parseArgs({
    allowPositionals: true,
    options: {
      days: { type: 'string', default: '30' },
      visits: { type: 'string', default: '5' },
      seeds: { type: 'string', default: '1,2,3' },
      save: { type: 'string' },
    },
  });
  const { days, visits, save } = values;
  const seeds = values.seeds.split(',');
  const players = await Promise.all(
    seeds.map((seed) => play([seed, days, visits, ...(save ? [join(save, seed)] : [])])),
  );
  console.log(`${visits} visits a day for ${days} days; the day of each land, hero and level`);
  for (const what of new Set(players.flatMap((one) => Object.keys(one.days))))
    console.log(what.padEnd(14) + players.map((one) => format(one.days[what])).join(''));
  for (const [index, { dullVisits, reasons, faults, played }] of players.entries()) {
    const dull = dullVisits.filter((day) => day < FIRST_DAYS).map((day) => day.toFixed(1));
    console.log(`\nplayer ${seeds[index]}: ${played.toFixed(1)} hours before the screen`);
    console.log(`nothing new in ${dull.length} visits of the first ${FIRST_DAYS} days: ${dull.join(' ')}`);
    console.log(`visits ended: ${JSON.stringify(reasons)}`);
    if (faults.length > 0) console.log(`faults:\n${faults.join('\n')}`);
  }
}

async function play(options: string[]): Promise<Memories> {
  const { stdout } = await promisify(execFile)('npx', ['tsx', PLAY, ...options], { maxBuffer: 1e8 });
  return JSON.parse(stdout);
}

const format = (day?: number) => (day === undefined ? '-' : day.toFixed(1)).padStart(8);
