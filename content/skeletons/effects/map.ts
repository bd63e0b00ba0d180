/*
 * Builds the animated figures that play around buildings, plants, working units, a castle and
 * chests, and sorts them into bundles. A drawing becomes an act, which is a part together with the
 * course it follows; `scatter` and `twinkles` supply whole groups of acts, and `effect` or a
 * hand-written figure puts them under named movements. Where a figure has several movements, its
 * parts are shared by all of them, so each movement has to hide the groups it does not use with
 * `unseen`. The table at the end ties the bundle and skeleton names to the functions.
 */
import { emojiAt } from '../../draw/emoji';
import type { BundleSource } from '../../source';
import { drift, wave } from '../rig/courses';
import type { Figure } from '../rig/figure';
import type { Course } from '../rig/keys';
import { movement } from '../rig/movement';
import { skeleton } from '../rig/skeleton';
import { atWork } from './atWork';
import { act, effect, scatter, together, unseen } from './compose';
import { chip, dot, GAY, GOLD, glow, goldCoin, goldStar, leaf, paper, puff, ray, sparkle } from './lights';
import { twinkles } from './shine';

const CELL = [174, 120] as const;

const hourglass = () => emojiAt('hourglass-not-done', { x: 0, y: 0, size: 76 });

/**
 * The five rays form a fan from -70 to 70 degrees and reach full size one after the other: the
 * first at 0.25 s, the last at 0.25 + 4 * 0.04 = 0.41 s. Light and rays fade to 0 at 1.2 s,
 * exactly the length of the effect, so neither is cut off while still visible.
 */
const built = () =>
  effect(CELL, 1.2, [
    act(
      'light',
      glow,
      { at: [0, -40], tint: 'fff0a0' },
      { size: '0:0.4 0.3:2.8 1.2:1.8', fade: '0:0 0.2:1 0.8:0.9 1.2:0' },
    ),
    ...[-70, -35, 0, 35, 70].map((turn, index) =>
      act(
        `ray${index}`,
        ray,
        { at: [0, -10], turn, tint: 'ffe680', detail: 0.5 },
        { size: `0:0 ${0.25 + index * 0.04}:1.15 0.9:0.95 1.2:0.3`, fade: '0:0 0.2:0.9 0.8:0.7 1.2:0' },
      ),
    ),
    scatter('dust', puff, { count: 9, reach: 104, from: 40, start: 0.1, seconds: 0.8, flat: 0.5, size: 0.9 }),
  ]);

function celebrated(): Figure {
  // Shared by both bursts, so that paper and stars leave the same point at the same moment. The
  // start delay counts towards the length: the paper ends at 0.12 + 1.35 = 1.47 s, which has to
  // stay within the 1.5 s of the effect.
  const upwards = { from: 10, start: 0.12, at: [0, -50], between: [15, 165] } as const;
  const figure = effect(CELL, 1.5, [
    scatter('paper', paper, {
      ...upwards,
      count: 12,
      reach: 150,
      seconds: 1.35,
      fall: 90,
      spin: 720,
      size: 1.2,
      tints: GAY,
    }),
    scatter('star', goldStar, { ...upwards, count: 5, reach: 120, seconds: 1.1, fall: 60, spin: 200, size: 0.75 }),
  ]);
  // Both names refer to one and the same movement, so a change to `animation` also changes
  // `animation_bonus`. The assertion relies on `effect` storing its movement under `animation`.
  return { ...figure, movements: { ...figure.movements, animation_bonus: figure.movements.animation! } };
}

/** Repeats a movement endlessly. `late` is the fraction of a round that has already passed at the start. */
function rounds<V>(late: number, seconds: number, valueAt: (fraction: number) => V): Course<V> {
  // Twelve steps give thirteen keys. The last key has the same fraction as the first, which lets
  // the end of a round join its start. Delays of quarters and thirds fall on this grid, so
  // fraction 0 gets a key of its own.
  const steps = 12;
  return () =>
    Array.from({ length: steps + 1 }, (_, step) => {
      // The remainder wraps a late part back to the beginning of its course. With `late` 0.25,
      // step 0 has fraction 0.25, step 8 has 11/12 and step 9 has 0.
      const fraction = (step / steps + late) % 1;
      // The key before the wrap is marked `hold`, because otherwise the part would glide back from
      // the end of its course to the start. Only fraction 11/12 passes the test on this grid; 1.01
      // instead of 1 leaves room for rounding errors in the division.
      return {
        time: (step / steps) * seconds,
        value: valueAt(fraction),
        way: fraction > 1 - 1.01 / steps ? 'hold' : undefined,
      };
    });
}

/**
 * Half a sine wave: 0 at fractions 0 and 1, and the full `size` at 0.5. Used for a fade, it makes
 * a part invisible at the moment it starts again.
 */
const bulge = (fraction: number, size: number) => size * Math.sin(fraction * Math.PI);

/** Sparks that rise from a growing plant. */
const growing = () =>
  effect(
    [110, 100],
    2.4,
    [-30, -8, 12, 30].map((x, index) =>
      act(
        `spark${index}`,
        dot,
        { at: [x, 14], tint: index % 2 ? 'e9ffb8' : 'ffffff' },
        {
          move: rounds(index / 4, 2.4, (fraction) => [Math.sin(fraction * 8 + index) * 7, fraction * 78]),
          size: rounds(index / 4, 2.4, (fraction) => [0.3 + bulge(fraction, 0.6), 0.3 + bulge(fraction, 0.6)]),
          fade: rounds(index / 4, 2.4, (fraction) => bulge(fraction, 1)),
        },
      ),
    ),
  );

const grown = () =>
  effect([140, 140], 0.9, [
    act('light', glow, { tint: 'fff0a0' }, { size: '0:0.4 0.2:2 0.7:1.6', fade: '0:0 0.15:1 0.8:0' }),
    scatter('leaf', leaf, { count: 8, reach: 90, from: 16, seconds: 0.85, fall: 40, spin: 260, size: 1.2 }),
    scatter('spark', sparkle, { count: 7, reach: 100, from: 20, seconds: 0.75, spin: 90, tints: GOLD }),
  ]);

/** The effects of a castle: one while it waits for its next prizes, one when they are ready. */
function castle(): Figure {
  const light = act('light', glow, { at: [0, -30], tint: 'fff0a0', size: 2.2 }, { fade: '0:0.5 1:0.8 2:0.5' });
  // Three puffs, each a third of a round behind the last, keep the smoke continuous. The 3 s given
  // to `rounds` must equal the length of the movement that plays them, or the loop would jump.
  const smoke = together(
    [0, 1, 2].map((index) =>
      act(
        `smoke${index}`,
        puff,
        { at: [34, -74] },
        {
          move: rounds(index / 3, 3, (fraction) => [fraction * 26, fraction * 76]),
          size: rounds(index / 3, 3, (fraction) => [0.2 + fraction * 0.6, 0.2 + fraction * 0.6]),
          fade: rounds(index / 3, 3, (fraction) => bulge(fraction, 0.75)),
        },
      ),
    ),
  );
  // The outer coins are a third and two thirds of a round away from the first, so the three bob
  // out of step. The twinkles take 2 s, the length of `ready`.
  const gifts = together([
    ...[-42, 0, 42].map((x, index) =>
      act(
        `coin${index}`,
        goldCoin,
        { at: [x, index === 1 ? -112 : -92] },
        { move: drift(0, 6, { late: index / 3 }), turn: wave(8, { late: index / 3 }) },
      ),
    ),
    twinkles('-60,-30 56,-60 -20,-96 66,0 -44,16', 2, GOLD),
  ]);
  // `animation` shows the smoke alone, `blink` a single flash of the light, and `ready` the light
  // with the gifts. A new group of parts has to be added to all three movements, either with its
  // moves or as unseen.
  return {
    width: 200,
    height: 200,
    parts: [...light.parts, ...smoke.parts, ...gifts.parts],
    movements: {
      animation: movement(3, { ...smoke.moves, ...unseen(light), ...unseen(gifts) }),
      blink: movement(0.7, {
        ...unseen(smoke),
        ...unseen(gifts),
        light: { fade: '0:0 0.2:1 0.7:0', size: '0:0.4 0.3:1.3 0.7:1' },
      }),
      ready: movement(2, { ...light.moves, ...gifts.moves, ...unseen(smoke) }),
    },
  };
}

/** The glow of a closed chest. */
function chest(): Figure {
  const light = act(
    'light',
    glow,
    { at: [0, -6], tint: 'ffc94d', size: 1.7, glow: true },
    { fade: '0:0.15 1.3:0.45 2.6:0.15' },
  );
  const glints = twinkles('-44,0 40,-22 -8,-46 48,18 -34,-34 14,24', 2.6, GOLD);
  // Both stages share the glints; only `stage3` adds the light. Glints, light and movements all
  // last 2.6 s, and the light ends at the fade of 0.15 with which it began, so the loop closes.
  return {
    width: 130,
    height: 120,
    parts: [...light.parts, ...glints.parts],
    movements: {
      stage2: movement(2.6, { ...glints.moves, ...unseen(light) }),
      stage3: movement(2.6, { ...glints.moves, ...light.moves }),
    },
  };
}

/** Two effects for a worker's job: sparks at every blow, and an hourglass for the bubble. */
function work(): Figure {
  // The glass rests, turns over between 1.5 and 1.9 s, rests again and completes the circle at 3.8
  // s. It ends at 360 degrees, which looks like 0, so the repetition shows no jump.
  const glass = act('glass', hourglass, {}, { turn: '0:0 1.5:0 1.9:180 3.4:180 3.8:360' });
  const sparks = together([
    scatter('chip', chip, { count: 4, reach: 62, from: 8, seconds: 0.8, fall: 44, spin: 300, between: [35, 145] }),
    scatter('spark', sparkle, {
      count: 3,
      reach: 48,
      from: 12,
      start: 0.05,
      seconds: 0.5,
      size: 0.7,
      spin: 90,
      tints: GOLD,
      between: [30, 150],
    }),
  ]);
  return {
    width: 80,
    height: 80,
    parts: [...sparks.parts, ...glass.parts],
    movements: {
      animation: movement(0.9, { ...sparks.moves, ...unseen(glass) }),
      wait: movement(3.8, { ...glass.moves, ...unseen(sparks) }),
    },
  };
}

/** Dust where a worker arrives or disappears. */
const dustOfFeet = () =>
  effect([110, 60], 0.5, [
    scatter('dust', puff, { count: 7, reach: 46, from: 12, seconds: 0.5, flat: 0.5, fall: -16, size: 0.7 }),
  ]);

/**
 * The outer keys are bundle names and the inner keys skeleton names, so a new effect needs no more
 * than an entry here. The values are functions, and `skeleton` receives them uncalled.
 */
const effects: Record<string, Record<string, () => Figure>> = {
  buildable: { buildable_below_json: built, buildable_above_json: celebrated },
  mineable: { mining_start_json: atWork, worker_dust_json: dustOfFeet },
  fruit: {
    fruit_growing_json: growing,
    fruit_ready_json: grown,
    // The length is given twice and has to agree: five places in 2.4 s leave 0.48 s for each
    // sparkle.
    fruit_ripe_json: () => effect([120, 110], 2.4, [twinkles('-34,-6 30,-26 4,18 -12,-40 38,12', 2.4, GOLD)]),
  },
  castle: { castle_animation_json: castle },
  chests: { chest_animation_json: chest },
  shine: {
    shine_animation_json: () => effect([140, 130], 3, [twinkles('-40,-10 34,-40 6,20 44,16 -18,-46', 3)]),
  },
  mergeui: { timer_json: work },
};

/** Effects on units: building, cutting, ripening and gathering gifts. */
export const mapEffects: BundleSource[] = Object.entries(effects).map(([bundle, figures]) => ({
  bundle,
  skeletons: Object.entries(figures).map(([key, figure]) => skeleton(key, figure)),
}));
