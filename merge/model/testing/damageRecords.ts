import { Dice } from '../../../framework/core/testing/Dice';
import { listDamages } from '../../../framework/core/testing/listDamages';
import { DataLoaderTypes } from '../../../framework/data/DataLoaderTypes';
import { Families } from '../families/Families';
import type { IslandContent } from '../IslandContent';
import { describeGame } from './describeGame';
import { findFaults } from './findFaults';
import { handClock } from './handClock';
import { playRandomly } from './playRandomly';

interface DamageOptions {
  level: IslandContent;
  seed: number;
  /** Number of damaged values to try; all by default. */
  starts?: number;
}

const PREFIX = 'hollowmere_nosocial';
/** For each field of the saved game, the values that may change with it. Purchases have a second copy. */
const belongings: Record<string, RegExp> = {
  coins: /^coins$/,
  wands: /^wands$/,
  harvested: /^[a-z]+$/,
  fogs: /^fogs$/,
  quests: /^(quest |coins$|exp$)/,
  unitsLibrary: /^quest /,
  unitsShop: /^quest /,
};

/**
 * Plays random moves, then damages single values of the saved game in all ways. The game must start and keep its rules,
 * and everything that doesn't depend on the value must be unchanged.
 */
export function damageRecords({ level, seed, starts = Number.POSITIVE_INFINITY }: DamageOptions) {
  const { world } = playRandomly({ level, seed, moves: 300 });
  const device = new Map(world.stored);
  const { now } = handClock;
  const start = (changes: Record<string, string> = {}) => {
    handClock.error = now - handClock.now;
    world.stored.clear();
    for (const [key, text] of [...device, ...Object.entries(changes)]) world.stored.set(key, text);
    world.start();
    // A unit of a later version is in the save but not on the island.
    const faults = findFaults(world.game, { withRecords: false }).filter((fault) => !fault.includes(' records for '));
    const state = describeGame(world);
    world.stop();
    return { faults, state };
  };

  const whole = start().state;
  const records = [...device].filter(([key]) => key !== DataLoaderTypes.CLIENT_SESSION);
  const all = records.flatMap(([key, text]) => listDamages(text).map((damage) => ({ key, ...damage })));
  const cases = new Dice(seed).shuffle(all).slice(0, starts);
  const faults = cases.flatMap(({ key, path, value, getText }) => {
    const record = key.slice(PREFIX.length);
    const name = `${record} ${path.join('.')} = ${JSON.stringify(value)}`;
    try {
      const { faults, state } = start({ [key]: getText() });
      const ignoresPrizes = decidesPrizes(record, path[0], whole[record.replace('_map', '')]);
      const describe = (thing: unknown) => (ignoresPrizes ? String(thing).replace(/ holds .*/, '') : thing);
      const changed = Object.keys({ ...whole, ...state }).filter(
        (thing) => describe(whole[thing]) !== describe(state[thing]) && !belongsTo(record, path[0], thing),
      );
      const losses = changed.map((thing) => `${thing} was ${whole[thing]} and is ${state[thing]}`);
      return [...faults, ...losses].map((fault) => `${name}: ${fault}`);
    } catch (error) {
      return [`${name}: ${(error as Error).stack}`];
    }
  });
  handClock.error = 0;
  return { starts: cases.length, faults };
}

/** True when the prizes in units are drawn by this value: the player's id, a hero, or the library of known units. */
function decidesPrizes(record: string, field: string | undefined, unit: unknown): boolean {
  const isHero = Families[String(unit).split('_')[0]!]?.type === 'hero';
  const isLibrary = record === '_level_0x0' && (field === undefined || field === 'unitsLibrary');
  return isHero || isLibrary || (record === '' && field === 'id');
}

/** True when a value may change with the field of a record. */
function belongsTo(record: string, field: string | undefined, thing: string): boolean {
  // A site that is read as finished may complete its quest.
  if (field === 'unbuilt' && thing.startsWith('quest ')) return true;
  if (record.startsWith('_map')) return record === `_map${thing}`;
  if (record !== '_level_0x0') return false;
  return field === undefined ? !/^(\d+_\d+|rubies)$/.test(thing) : !!belongings[field]?.test(thing);
}
