/*
 * Builds the people on the map and the soldiers in battle from shared looks and shared gestures.
 * `person` turns a look into parts, and `withParts` fits a gesture to those parts, so both have to
 * work on the same list. On the map, `standing` does this for heroes, the worker and soldiers; in
 * battle, each soldier gets a fixed set of movements whose attack depends on the weapon.
 */
import type { BundleSource } from '../source';
import { leaping } from './leap';
import { gestures, withParts } from './people/gestures';
import { people } from './people/people';
import { type Person, person } from './people/person';
import { soldiers } from './people/soldiers';
import * as tools from './people/tools';
import type { Part } from './rig/figure';
import { type Movement, type Moves, movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

const { idle, laugh, cheer, salute, strike, shoot, run, landing, lifted, toil } = gestures;

/** All figures of the map are drawn at this scale, so that they share the images of heads, eyes and boots. */
const PIXELS = 0.36;

/** A figure that stands on the map. */
const standing = (key: string, look: Person, scale: number, movements: Record<string, Movement>) =>
  skeleton(
    key,
    () => {
      // Built once for each figure and used both for the figure and for its gestures, so that the
      // gestures refer to parts that exist.
      const parts = person(look);
      // `landing` is added to every standing figure. It comes first, so an entry of the same name
      // in `movements` would replace it.
      return {
        width: 126,
        height: 170,
        origin: [0.5, 0.1],
        scale,
        pixels: PIXELS,
        mix: 0.18,
        parts,
        movements: Object.fromEntries(
          Object.entries({ landing, ...movements }).map(([name, gesture]) => [name, withParts(parts, gesture)]),
        ),
      };
    },
    { x: 0.5, y: 0.12 },
  );

const hero = (family: string, stage: number, look: Person, movements: Record<string, Movement>): BundleSource => ({
  bundle: `unit_${family}`,
  skeletons: [standing(`unit_${family}${stage}`, look, 0.37, movements)],
});

/**
 * The keys are the movement names a figure offers, and they differ between families: the king has
 * his resting pose under `animation`, the others under `idle`. Ranks count from 0 but names from
 * 1. The first five ranks of the wands salute, and the first also cheers and laughs; a false
 * condition spreads to nothing.
 */
export const heroes: BundleSource[] = [
  hero('dwarf', 2, people.dwarf, { idle, animation: salute, animation2: laugh }),
  hero('king', 4, people.king, { animation: idle, animation2: laugh, animation3: salute }),
  hero('bear', 7, people.bear, { idle, animation1: salute, animation2: cheer }),
  hero('elf', 8, people.elf, { idle, animation: cheer, animation2: laugh }),
  hero('warlock', 9, people.warlock, { idle, animation: salute, animation2: cheer }),
  hero('troll', 10, people.troll, { idle, animation: strike, animation2: laugh }),
  hero('knight', 11, people.knight, { idle, animation: salute }),
  {
    bundle: 'unit_worker',
    skeletons: [
      standing('unit_worker5', people.robot, 0.32, {
        idle,
        idle1: cheer,
        idle2: salute,
        idle_up: lifted,
        jump: lifted,
        building: toil,
        jump_back: lifted,
      }),
    ],
  },
  {
    bundle: 'unit_wands',
    skeletons: soldiers.map((look, rank) =>
      standing(`unit_wands${rank + 1}`, look, 0.25 + rank * 0.018, {
        idle,
        ...(rank < 5 && { animation: salute }),
        ...(rank === 0 && { animation2: cheer, animation3: laugh }),
      }),
    ),
  },
];

/** Leaves the bow, and reaches the enemy at the moment of the blow. */
const arrow: Part = { name: 'arrow', at: [120, -128], draw: tools.arrow, opacity: 0 };
/**
 * The arrow stays invisible until 0.31 s, covers 620 units in 0.15 s and vanishes on arrival at
 * 0.46 s, close to the 0.45 s blow of the other fighters.
 */
const flight: Moves = { fade: '0:0= 0.31:1= 0.46:0= 1.1:0', move: '0:0,0 0.31:0,0/ 0.46:620,-20 1.1:620,-20' };

/** The soldiers in battle, where all fighters are drawn looking to the left. */
export const battleSoldiers: BundleSource = {
  bundle: 'battle_unit_wands',
  skeletons: soldiers.map((look, rank) =>
    skeleton(`battle_unit_wands${rank + 1}`, () => {
      // A look with nothing in `held` is treated as an archer, so giving such a soldier something
      // to hold would also change the attack from a shot to a leap.
      const isArcher = !look.held;
      // The arrow has opacity 0, so it stays unseen in movements that do not fade it in.
      const parts = isArcher ? [...person(look), arrow] : person(look);
      // Grows with the rank, from 0.34 in steps of 0.01. The same value goes to the figure and to
      // `leaping`, and the two have to agree.
      const scale = 0.34 + rank * 0.01;
      const shot = withParts(parts, shoot);
      // An archer's attack keeps the length and moves of the shooting gesture and adds the flight
      // under the name `arrow`; it comes last to win over an entry of that name. The others strike
      // while leaping at the enemy.
      return {
        width: 130,
        height: 150,
        origin: [0.5, 0.07],
        scale,
        pixels: PIXELS,
        mirrored: true,
        mix: 0.12,
        parts,
        movements: {
          idle: withParts(parts, idle),
          run: withParts(parts, run),
          attack: isArcher
            ? movement(shot.seconds, { ...shot.parts, arrow: flight })
            : leaping(withParts(parts, strike), { blow: 0.45, reach: 130, height: 34, scale }),
          cheer: withParts(parts, cheer),
        },
      };
    }),
  ),
};
