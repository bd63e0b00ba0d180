import { Dice } from '../../../framework/core/testing/Dice';
import type { LevelContent } from '../../../framework/levels/episodes/LevelContent';
import { describeGame } from './describeGame';
import { findFaults } from './findFaults';
import { handClock } from './handClock';
import { playRandomly } from './playRandomly';

interface Place {
  /** The last part of the record's key. */
  record: string;
  /** The way to the value within it. */
  path: readonly string[];
}

interface DamageOptions {
  level: LevelContent;
  seed: number;
  /** So many of all cases are tried. */
  starts?: number;
}

const PREFIX = 'hollowmere_nosocial';
/** What may stand in place of a stored value; `undefined` removes it. */
const damages = [undefined, null, false, -1, 0.5, 1e300, '', 'constructor', [], {}, [null], { x: null }];
/** What goes with a part of the stored game; anything else has to be as it was. Paid things have a second copy. */
const belongings: Record<string, RegExp> = {
  coins: /^coins$/,
  wands: /^wands$/,
  harvested: /^[a-z]+$/,
  fogs: /^fogs$/,
  quests: /^(quest |coins$|exp$)/,
  unitsLibrary: /^quest /,
};

/**
 * Plays for a while and then damages a single value of what is stored, somewhere and somehow, time and again: the game
 * has to start and to keep its rules, and whatever the value doesn't belong to has to be as it was.
 */
export function damageRecords({ level, seed, starts = Number.POSITIVE_INFINITY }: DamageOptions) {
  const { world } = playRandomly({ level, seed, moves: 300 });
  const device = new Map(world.stored);
  const { now } = handClock;
  const start = (changes: Record<string, string | undefined> = {}) => {
    handClock.error = now - handClock.now;
    world.stored.clear();
    for (const [key, text] of Object.entries({ ...Object.fromEntries(device), ...changes }))
      if (text !== undefined) world.stored.set(key, text);
    world.start();
    // What only a later version knows stays on record, but not on the island.
    const faults = findFaults(world.game, { withRecords: false }).filter((fault) => !fault.includes(' records for '));
    const state = describeGame(world);
    world.stop();
    return { faults, state };
  };

  const whole = start().state;
  const random = new Dice(seed);
  const places = [...device].flatMap(([key, text]) => listPlaces(key.slice(PREFIX.length), parse(text)));
  const cases = random
    .shuffle(places.flatMap((place) => damages.map((damage) => ({ place, damage }))))
    .slice(0, starts);
  const faults = cases.flatMap(({ place, damage }) => {
    const key = PREFIX + place.record;
    const name = `${place.record} ${place.path.join('.')} = ${JSON.stringify(damage)}`;
    try {
      const { faults, state } = start({ [key]: JSON.stringify(replace(parse(device.get(key)!), place.path, damage)) });
      const changed = Object.keys({ ...whole, ...state }).filter(
        (thing) => whole[thing] !== state[thing] && !belongsTo(place, thing),
      );
      return [...faults, ...changed.map((thing) => `${thing} was ${whole[thing]} and is ${state[thing]}`)].map(
        (fault) => `${name}: ${fault}`,
      );
    } catch (error) {
      return [`${name}: ${(error as Error).stack}`];
    }
  });
  handClock.error = 0;
  return { starts: cases.length, faults };
}

/** The whole record, and every value at any depth. */
function listPlaces(record: string, value: unknown, path: readonly string[] = []): Place[] {
  const inner = value && typeof value === 'object' ? Object.entries(value) : [];
  return [{ record, path }, ...inner.flatMap(([name, one]) => listPlaces(record, one, [...path, name]))];
}

function replace(value: unknown, [name, ...path]: readonly string[], damage: unknown): unknown {
  if (name === undefined) return damage;
  const copy = Array.isArray(value) ? [...value] : { ...(value as object) };
  Object.assign(copy, { [name]: replace((value as Record<string, unknown>)[name], path, damage) });
  return copy;
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

function belongsTo({ record, path: [field] }: Place, thing: string): boolean {
  if (record.startsWith('_map')) return record === `_map${thing}`;
  if (record !== '_level_0x0') return false;
  return field === undefined ? !/^(\d+_\d+|rubies)$/.test(thing) : !!belongings[field]?.test(thing);
}
