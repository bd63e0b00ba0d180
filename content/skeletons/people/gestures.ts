/*
 * Describes how a character moves: each gesture maps part names to tracks for turning, moving,
 * scaling and swapping looks, and `movement` joins them with a length in seconds. Most gestures
 * spread `waiting` first, so parts they don't name keep their idle sway. The spread replaces a
 * part's entry as a whole, which is why `idle_legs` repeats `breathe(0.022)` for the body. The
 * looks named for eyes and mouth are keys that `eyes` and `mouths` in faces.ts return. `withParts`
 * then cuts a gesture down to the parts of one figure.
 */
import { blink, breathe, drift, wave } from '../rig/courses';
import type { Part } from '../rig/figure';
import type { Course } from '../rig/keys';
import { type Movement, type Moves, movement } from '../rig/movement';

/**
 * The keys are part names as plain strings, so the compiler doesn't notice a misspelt one, and
 * `withParts` would drop it without an error. `waiting` passes no length to `wave`, `breathe` and
 * `drift`, which lets one set of idle tracks serve movements from 0.44 seconds (`run`) to 3.6
 * (`idle`). A track with written times couldn't be shared like that, since its last time is the
 * length of one particular movement.
 */
type Gesture = Record<string, Moves>;

/** Idle movement: breathing, a look around, a blink. Parts that hang on the body follow a little later. */
const waiting: Gesture = {
  body: { size: breathe(0.022), turn: wave(0.5, { late: 0.2 }) },
  head: { turn: wave(1.4, { late: 0.12 }), move: drift(1.2, 1.8, { late: 0.08 }) },
  hat: { turn: wave(0.9, { late: 0.3 }) },
  beard: { turn: wave(2, { late: 0.32 }), size: breathe(0.02, { late: 0.3 }) },
  moustache: { size: breathe(0.03, { late: 0.2 }) },
  hairBehind: { turn: wave(1.2, { late: 0.35 }) },
  hairBefore: { size: breathe(0.012, { late: 0.25 }) },
  back: { turn: wave(1.2, { late: 0.3 }) },
  armNear: { turn: wave(3, { late: 0.15 }) },
  handNear: { turn: wave(3.5, { late: 0.3 }) },
  held: { turn: wave(2, { late: 0.4 }) },
  armFar: { turn: wave(-3, { late: 0.15 }) },
  handFar: { turn: wave(-4, { late: 0.3 }) },
  heldFar: { turn: wave(-1.5, { late: 0.4 }) },
  brows: { move: drift(0, 1.2, { late: 0.1 }) },
};

/** Opens and closes the mouth during speech. */
const speak =
  (...mouths: string[]): Course<string> =>
  (seconds) =>
    mouths.map((value, index) => ({ time: (seconds * index) / mouths.length, value }));

/**
 * Eighteen mouth shapes for `talk`. `speak` gives each an equal share of the movement: 2.8 seconds
 * / 18 is about 0.156, so the second shape starts there and the last one at about 2.64. No two
 * neighbours are alike, nor are the last and the first, so the mouth changes at every step, even
 * when the speech repeats. Each word must be a key of `mouths`, with a single space between words,
 * because two spaces would put an empty name into the list. More words make the lips faster, not
 * the movement longer.
 */
const chatter = 'talk open round talk wide open talk round open wide talk open talk round open talk wide open'.split(
  ' ',
);

/**
 * Number tracks written as text end at the movement's own length, so a new length means new times
 * in each. Most return to the pose they start from and can repeat without a jump; in `strike` the
 * near arm goes on to -360, a full circle, instead of swinging back. A positive y in `move` lifts,
 * unlike in the drawings: `cheer` jumps to 34, and `fright` ducks the head to -14. `heldFar` turns
 * against the arm: in `laugh` at 0.4 seconds, -106 nearly cancels 40 for the arm plus 70 for the
 * hand.
 */
export const gestures = {
  idle: movement(3.6, { ...waiting, eyes: { show: blink(0.9, 1.2, 3.1) } }),

  /** Waits and steps from foot to foot. */
  idle_legs: movement(3.6, {
    ...waiting,
    body: { size: breathe(0.022), turn: wave(1.6, { late: 0.2 }), move: drift(4, 0) },
    legNear: {
      turn: '0:0 0.6:-9 1.1:0 3.6:0',
      move: '0:0,0 0.6:-4,9 1.1:0,0 3.6:0,0',
    },
    legFar: {
      turn: '0:0 1.9:0 2.4:8 2.9:0 3.6:0',
      move: '0:0,0 1.9:0,0 2.4:3,9 2.9:0,0 3.6:0,0',
    },
    eyes: { show: blink(0.5, 2.6) },
  }),

  /** Speaks with the free hand and the whole head. */
  talk: movement(2.8, {
    ...waiting,
    body: {
      size: '0:1,1 0.3:1.015,0.985 0.6:0.99,1.015 1.3:1.01,0.99 1.7:0.985,1.02 2.8:1,1',
      turn: '0:0 0.6:-1.6 1.7:1.2 2.8:0',
    },
    head: {
      turn: '0:0 0.35:-4 0.8:2 1.3:-3 1.75:4 2.2:-1 2.8:0',
      move: '0:0,0 0.35:3,-2 0.8:0,3 1.3:3,-2 1.75:-2,4 2.8:0,0',
    },
    brows: {
      move: '0:0,0 0.35:0,7 0.9:0,0 1.7:0,9 2.3:0,0 2.8:0,0',
    },
    armFar: {
      turn: '0:0 0.4:34 0.9:22 1.4:46 2.1:12 2.8:0',
    },
    handFar: {
      turn: '0:0 0.5:52 0.8:30 1.1:58 1.5:34 1.9:50 2.8:0',
    },
    heldFar: { turn: '0:0 0.45:-82 0.85:-52 1.15:-90 1.5:-78 2:-60 2.8:0' },
    mouth: { show: speak(...chatter) },
    eyes: { show: blink(0.7, 2.2) },
  }),

  /** Laughs until the hat shakes. */
  laugh: movement(2.4, {
    ...waiting,
    body: {
      size: '0:1,1 0.2:1.03,0.97 0.4:0.98,1.03 0.6:1.03,0.97 0.8:0.98,1.03 1:1.03,0.97 1.3:0.99,1.02 2.4:1,1',
    },
    head: {
      turn: '0:0 0.3:5 0.6:3 0.9:6 1.3:3 1.8:-2 2.4:0',
      move: '0:0,0 0.2:0,-3 0.4:0,4 0.6:0,-3 0.8:0,4 1:0,-3 1.3:0,3 2.4:0,0',
    },
    hat: {
      move: '0:0,0 0.45:0,7 0.6:0,0 0.85:0,7 1:0,0 2.4:0,0',
      turn: '0:0 0.45:4 0.85:-3 1.3:0 2.4:0',
    },
    beard: {
      turn: '0:0 0.3:4 0.5:-4 0.7:4 0.9:-4 1.2:2 2.4:0',
    },
    armFar: {
      turn: '0:0 0.4:40 1.2:34 2:4 2.4:0',
    },
    handFar: {
      turn: '0:0 0.4:70 0.7:52 1:72 1.3:50 2:6 2.4:0',
    },
    heldFar: { turn: '0:0 0.4:-106 0.7:-88 1:-108 1.3:-84 2:-10 2.4:0' },
    brows: {
      move: '0:0,0 0.3:0,9 1.5:0,7 2.1:0,0 2.4:0,0',
    },
    eyes: {
      show: '0:happy 1.6:open',
    },
    mouth: {
      show: '0:wide 1.6:talk 2:open',
    },
  }),

  cheer: movement(1.6, {
    ...waiting,
    body: {
      move: '0:0,0 0.2:0,-6 0.45:0,34 0.7:0,0 0.85:0,-4 1.05:0,0 1.6:0,0',
      size: '0:1,1 0.2:1.06,0.92 0.45:0.95,1.07 0.72:1.07,0.92 1:1,1 1.6:1,1',
    },
    legNear: {
      move: '0:0,0 0.2:0,0 0.45:0,30 0.7:0,0 1.6:0,0',
    },
    legFar: {
      move: '0:0,0 0.2:0,0 0.45:0,30 0.7:0,0 1.6:0,0',
    },
    armFar: {
      turn: '0:0 0.2:-10 0.45:92 0.8:60 1.6:0',
    },
    handFar: {
      turn: '0:0 0.45:46 0.8:30 1.6:0',
    },
    heldFar: { turn: '0:0 0.45:-132 0.8:-86 1.6:0' },
    eyes: {
      show: '0:happy 1.2:open',
    },
    mouth: {
      show: '0:wide 1.2:open',
    },
  }),

  sad: movement(3, {
    ...waiting,
    body: {
      size: '0:1.01,0.98 1.5:1.02,0.965 3:1.01,0.98',
    },
    head: {
      turn: '0:-7 0.7:-10 1.3:-5 2:-10 3:-7',
      move: '0:3,-7 1.5:4,-10 3:3,-7',
    },
    brows: {
      turn: '0:7 3:7',
      move: '0:0,4 1.5:0,6 3:0,4',
    },
    eyes: { show: blink(0.6, 0.9, 2.3) },
    mouth: { show: speak('sad', 'sad', 'round', 'sad', 'sad', 'round', 'sad', 'sad') },
  }),

  /** Ducks and protects the head, for example from an explosion. */
  fright: movement(2.2, {
    ...waiting,
    body: {
      size: '0:1,1 0.15:0.94,1.08 0.35:1.1,0.86 0.9:1.07,0.9 1.6:1.03,0.97 2.2:1,1',
      move: '0:0,0 0.15:0,14 0.35:0,0 2.2:0,0',
      turn: '0:0 0.5:2 0.6:-2 0.7:2 0.8:-2 0.9:1 2.2:0',
    },
    head: {
      move: '0:0,0 0.35:0,-14 1.4:0,-8 2.2:0,0',
      turn: '0:0 0.5:-5 0.65:5 0.8:-5 0.95:4 2.2:0',
    },
    hat: {
      move: '0:0,0 0.2:0,34 0.5:0,-6 0.7:0,0 2.2:0,0',
      turn: '0:0 0.2:12 0.5:0 2.2:0',
    },
    armFar: {
      turn: '0:0 0.3:96 1.3:90 2.2:0',
    },
    handFar: {
      turn: '0:0 0.3:74 1.3:70 2.2:0',
    },
    eyes: {
      show: '0:closed 1.3:open',
    },
    mouth: {
      show: '0:round 0.3:sad 1.7:open',
    },
  }),

  /** Raises the near hand with what it holds. */
  salute: movement(2.4, {
    ...waiting,
    body: {
      size: '0:1,1 0.25:1.03,0.96 0.55:0.97,1.04 1.7:0.98,1.03 2:1.02,0.98 2.4:1,1',
    },
    armNear: {
      turn: '0:0 0.25:12 0.6:-112 1.6:-104 2.1:6 2.4:0',
    },
    handNear: {
      turn: '0:0 0.6:-46 1:-30 1.3:-44 1.6:-34 2.1:0 2.4:0',
    },
    held: {
      turn: '0:0 0.6:130 1:112 1.3:128 1.6:118 2.1:0 2.4:0',
    },
    eyes: {
      show: '0:open 0.6:happy 1.7:open',
    },
    mouth: {
      show: '0:open 0.5:wide 1.8:open',
    },
  }),

  /** Strikes at an enemy on the right. */
  strike: movement(1.1, {
    ...waiting,
    body: {
      turn: '0:0 0.28:9 0.45:-12 0.7:-8 1.1:0',
      move: '0:0,0 0.28:-14,0 0.45:26,4 0.7:18,0 1.1:0,0',
      size: '0:1,1 0.28:0.97,1.04 0.45:1.05,0.95 1.1:1,1',
    },
    head: {
      turn: '0:0 0.28:6 0.45:-8 1.1:0',
    },
    armNear: {
      turn: '0:0 0.28:-150 0.36:-170 0.46:-262 0.7:-256 1.1:-360',
    },
    handNear: {
      turn: '0:0 0.28:-20 0.46:16 1.1:0',
    },
    held: {
      turn: '0:0 0.28:-144 0.36:-150 0.46:-228 0.7:-222 1.1:-360',
    },
    armFar: {
      turn: '0:0 0.28:40 0.46:14 1.1:0',
    },
    heldFar: {
      turn: '0:0 0.28:-24 1.1:0',
    },
    legFar: {
      turn: '0:0 0.45:14 0.8:8 1.1:0',
    },
    brows: {
      move: '0:0,0 0.3:0,-4 0.8:0,-4 1.1:0,0',
    },
    mouth: {
      show: '0:open 0.25:wide 0.9:open',
    },
  }),

  /** Shoots an arrow with the bow in the far hand. */
  shoot: movement(1.1, {
    ...waiting,
    body: {
      turn: '0:0 0.2:5 0.36:6 0.45:-3 0.7:0 1.1:0',
      size: '0:1,1 0.3:0.98,1.03 0.45:1.03,0.97 0.7:1,1 1.1:1,1',
    },
    head: { turn: '0:0 0.3:-4 0.7:-3 1.1:0' },
    armFar: { turn: '0:0 0.16:66 0.75:62 1.1:0' },
    handFar: { turn: '0:0 0.16:16 0.75:14 1.1:0' },
    heldFar: { turn: '0:0 0.16:-74 0.75:-70 1.1:0' },
    armNear: { turn: '0:0 0.14:78 0.32:18 0.42:4 0.7:2 1.1:0' },
    handNear: { turn: '0:0 0.14:34 0.32:118 0.42:64 0.7:30 1.1:0' },
    brows: { move: '0:0,0 0.2:0,-4 0.7:0,-2 1.1:0,0' },
    eyes: { show: '0:open' },
    mouth: { show: '0:open 0.4:wide 0.8:open' },
  }),

  /** Runs on the spot, to the right. */
  run: movement(0.44, {
    ...waiting,
    body: {
      turn: wave(2, { around: -9 }),
      move: drift(0, 9, { rounds: 2, late: 0.25 }),
      size: breathe(0.04, { rounds: 2, late: 0.25 }),
    },
    head: { turn: wave(3, { rounds: 2, late: 0.1 }) },
    hat: { turn: wave(3, { rounds: 2, late: 0.3 }), move: '0:0,0 0.11:0,5 0.22:0,0 0.33:0,5 0.44:0,0' },
    legNear: { turn: wave(40), move: '0:0,4 0.11:26,4 0.22:0,0 0.33:-4,14 0.44:0,4' },
    legFar: { turn: wave(-40), move: '0:0,0 0.11:-26,14 0.22:0,4 0.33:4,4 0.44:0,0' },
    armNear: { turn: wave(-34) },
    handNear: { turn: '0:42 0.44:42' },
    held: { turn: wave(8, { around: -30 }) },
    armFar: { turn: wave(34) },
    handFar: { turn: '0:46 0.44:46' },
    heldFar: { turn: wave(-8, { around: -40 }) },
    mouth: { show: '0:wide' },
  }),

  /** The pose in flight, then the landing. */
  landing: movement(0.9, {
    ...waiting,
    body: {
      size: '0:0.94,1.07 0.06:0.96,1.05 0.2:1.13,0.84 0.42:0.96,1.05 0.64:1.02,0.98 0.9:1,1',
      turn: '0:0 0.9:0',
    },
    armNear: {
      turn: '0:-96 0.2:-30 0.42:-12 0.9:0',
    },
    handNear: {
      turn: '0:-30 0.2:16 0.9:0',
    },
    held: {
      turn: '0:100 0.3:0 0.9:0',
    },
    armFar: {
      turn: '0:96 0.2:30 0.42:12 0.9:0',
    },
    handFar: {
      turn: '0:30 0.2:-16 0.9:0',
    },
    legNear: {
      turn: '0:-16 0.12:0 0.9:0',
      move: '0:0,10 0.12:0,0 0.9:0,0',
    },
    legFar: {
      turn: '0:18 0.12:0 0.9:0',
      move: '0:0,14 0.12:0,0 0.9:0,0',
    },
    hat: {
      move: '0:0,12 0.16:0,8 0.3:0,-3 0.45:0,0 0.9:0,0',
    },
    eyes: {
      show: '0:open 0.14:closed 0.34:open',
    },
    mouth: {
      show: '0:wide 0.5:open',
    },
  }),

  /** Hangs in the air and wriggles. */
  lifted: movement(0.8, {
    body: {
      size: '0:0.96,1.05 0.4:0.98,1.03 0.8:0.96,1.05',
      turn: wave(3),
    },
    head: { turn: wave(-4, { late: 0.1 }) },
    armNear: {
      turn: '0:-88 0.2:-112 0.4:-88 0.6:-112 0.8:-88',
    },
    armFar: {
      turn: '0:110 0.2:86 0.4:110 0.6:86 0.8:110',
    },
    held: {
      turn: '0:90 0.8:90',
    },
    legNear: { turn: wave(20, { rounds: 2 }) },
    legFar: { turn: wave(-20, { rounds: 2 }) },
    mouth: { show: '0:wide' },
  }),

  /** Works so fast that only the blade is visible. */
  toil: movement(0.9, {
    body: { turn: wave(3, { rounds: 3 }), size: breathe(0.04, { rounds: 3 }), move: drift(3, 0, { rounds: 3 }) },
    head: { turn: wave(-3, { rounds: 3, late: 0.1 }) },
    armNear: {
      turn: '0:26 0.15:56 0.3:26 0.45:56 0.6:26 0.75:56 0.9:26',
    },
    handNear: {
      turn: '0:30 0.9:30',
    },
    held: {
      turn: '0:-205 0.9:-205',
    },
    armFar: { turn: wave(8, { rounds: 3, around: 40 }) },
    handFar: {
      turn: '0:26 0.9:26',
    },
    eyes: { show: '0:happy' },
    mouth: {
      show: '0:wide 0.45:talk',
    },
  }),
} satisfies Record<string, Movement>;

/** Removes the movements of parts that a figure doesn't have. */
export function withParts(parts: readonly Part[], { seconds, parts: moves, order }: Movement): Movement {
  // Parts are matched by their exact name; where a part hangs and how it is drawn play no role.
  // For a figure with just `body`, `head` and `eyes`, `idle_legs` keeps the tracks of these three
  // and loses `legNear`, `legFar`, `hat`, `beard` and the other idle ones. The body still shifts
  // sideways, because its track doesn't depend on the legs being there.
  const names = new Set(parts.map(({ name }) => name));
  // Builds a new movement instead of deleting entries, because the objects in `gestures` are
  // shared and a deletion would reach every other figure that uses the same gesture. The kept
  // parts stay in their order, with their tracks unchanged. Length and `order` pass through as
  // they were, so a figure with few parts stays in step with one that has them all. If no name
  // matches, the movement has no parts but keeps its length.
  return movement(seconds, Object.fromEntries(Object.entries(moves).filter(([part]) => names.has(part))), order);
}
