/*
 * Builds the small round portraits from the same looks as the large speakers. A portrait keeps the
 * head and chest parts of person(), clips the chest to the frame and hangs everything on the
 * frame, so that moving the frame moves the whole picture.
 */
import { define } from '../draw/drawing';
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import type { BundleSource } from '../source';
import { gestures, withParts } from './people/gestures';
import { people } from './people/people';
import { type Person, person } from './people/person';
import type { Draw, Figure, Part } from './rig/figure';
import { type Moves, movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

/** The round frame of the small portraits. */
const frame: Draw = () =>
  `<circle cy="-196" r="150" fill="${palette.line}" opacity=".55" transform="translate(0 7)"/>` +
  `<circle cy="-196" r="150" fill="${vertical(...palette.frame)}"/><circle cy="-196" r="130" fill="${vertical('#e9fbff', '#8fd4f0')}"/>`;

/** Clips a drawing to the frame; it can only exceed the upper edge. */
const framed =
  (draw: Draw): Draw =>
  () => {
    // The window is everything above y -196 plus the lower half of a circle with radius 130, the
    // size of the frame's inner disc. define() runs during drawing and yields the reference used
    // below.
    const window = define(
      '<clipPath id="%id"><path d="M-400 -900H400V-196H130A130 130 0 0 1 -130 -196H-400Z"/></clipPath>',
    );
    return `<g clip-path="${window}">${draw()}</g>`;
  };

/**
 * These parts reach low enough to cross the lower edge of the frame, so they are clipped.
 */
const BODY = new Set(['body', 'back', 'hairBehind', 'beard']);
/**
 * Kept but not clipped, so a hat may overlap the frame.
 */
const HEAD = new Set(['head', 'eyes', 'mouth', 'moustache', 'nose', 'hairBefore', 'brows', 'hat']);

/** Head and chest of a speaker in a round frame, for the small speech bubble. */
function portrait(look: Person): Figure {
  // Names in neither set, such as arms, legs, shadow and held things, are dropped.
  const bust = person(look)
    .filter(({ name }) => BODY.has(name) || HEAD.has(name))
    .map((part): Part => (BODY.has(part.name) && part.draw ? { ...part, draw: framed(part.draw) } : part));
  // The body has no parent in person(), so it is attached to the frame. Head parts keep theirs,
  // which is why `body` and `head` must survive the filter.
  const parts: Part[] = [
    { name: 'frame', joint: [0, -196], draw: frame },
    ...bust.map((part) => (part.on ? part : { ...part, on: 'frame' })),
  ];
  const [talk, idle] = [withParts(parts, gestures.talk), withParts(parts, gestures.idle)];
  // The face shown while the portrait pops up: happy with a wide mouth, then back to `open` at
  // 0.45, before the movement ends at 0.55.
  const resting: Record<string, Moves> = { eyes: { show: '0:happy 0.45:open' }, mouth: { show: '0:wide 0.45:open' } };
  return {
    width: 240,
    height: 240,
    origin: [0.5, -0.16],
    scale: 0.68,
    mix: 0.15,
    parts,
    movements: {
      idle,
      dialogue: talk,
      talk_minimal: talk,
      minimal_showup: movement(0.55, {
        ...resting,
        frame: { size: '0:0 0.22:1.12 0.38:0.97 0.55:1', turn: '0:-16 0.25:4 0.55:0' },
        body: { size: '0:1,0.5 0.12:1,0.5 0.32:0.96,1.08 0.46:1.02,0.98 0.55:1,1' },
      }),
      minimal_hide: movement(0.35, { frame: { size: '0:1 0.1:1.08 0.35:0', turn: '0:0 0.35:14' } }),
    },
  };
}

const names = ['worker', 'dwarf', 'king', 'bear', 'elf', 'warlock', 'troll', 'knight'] as const;

/**
 * The dwarf appears twice: as the default and under his own name.
 */
export const portraits: BundleSource = {
  bundle: 'dialogues_minimal',
  skeletons: [
    skeleton('dialogue_minimal_json', () => portrait(people.dwarf)),
    ...names.map((name) => skeleton(`${name}_minimal_json`, () => portrait(people[name] as Person))),
  ],
};
