/** Simulates one long game and prints its `Memories` as JSON: `play.ts SEED DAYS VISITS [FOLDER]`. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { Dice } from '../../framework/core/testing/Dice';
import { ONE_DAY, ONE_HOUR } from '../../framework/core/time/durations';
import { DataLoader } from '../../framework/data/DataLoader';
import { createIsland } from './createIsland';
import { Diary } from './Diary';
import { Hand } from './Hand';
import { SensiblePlayer } from './SensiblePlayer';

const [seed = 1, days = 30, visits = 5] = process.argv.slice(2, 5).map(Number);
const folder = process.argv[5];
const MORNING = 8 * ONE_HOUR;
const EVENING = 22.5 * ONE_HOUR;

const dice = new Dice(seed);
Math.random = () => dice.nextDouble();
console.log = console.debug = () => {};

const world = createIsland(`player${seed}`);
const diary = new Diary();
const player = new SensiblePlayer(new Hand(world), diary);
const start = Math.floor(Date.now() / ONE_DAY) * ONE_DAY;
let level = 0;

for (let visit = 0; visit < days * visits; visit++) {
  world.wait(Math.max(ONE_HOUR / 2, timeOf(visit) - Date.now()));
  player.visit(timeOf(visit + 1) - timeOf(visit));
  if (!folder || world.game.gameLevel.getLevel() === level) continue;
  level = world.game.gameLevel.getLevel();
  keep(`level${level}`);
}
if (folder) keep('end');
process.stdout.write(JSON.stringify(diary.memories));
process.exit(0);

/** Spreads a day's visits from morning to evening. */
function timeOf(visit: number): number {
  const hour = MORNING + ((EVENING - MORNING) * (visit % visits)) / Math.max(1, visits - 1);
  return start + Math.floor(visit / visits) * ONE_DAY + hour;
}

/** Writes the saved game to a file, in the format of a page's `localStorage`. */
function keep(name: string): void {
  DataLoader.processSaveQueue();
  mkdirSync(folder!, { recursive: true });
  writeFileSync(`${folder}/${name}.json`, JSON.stringify(Object.fromEntries(world.stored)));
}
