/*
 * Turns the looks of people into the large animated speakers of the dialogues. speaker() builds
 * the parts once, then uses them both for the figure and for fitting each shared gesture to that
 * person. The keys of `movements` become the names of the animations.
 */
import type { BundleSource } from '../source';
import { gestures, withParts } from './people/gestures';
import { people } from './people/people';
import { type Person, person } from './people/person';
import type { Movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

type Name = keyof typeof people;
const { idle, idle_legs, talk, laugh, cheer, sad, fright } = gestures;

/**
 * A character of dialogues and windows, as tall as its box and looking to the right. The feet are at the lower edge.
 */
const speaker = (key: string, name: Name, movements: Record<string, Movement>, width = 550) =>
  skeleton(key, () => {
    // The cast is needed because each entry of `people` has its own narrow type, with just the
    // fields it sets.
    const parts = person(people[name] as Person);
    // A person is about 400 units high, so the scale of 1.16 gives about 464 and fits the box of
    // 500. Detail is reduced by a fifth: parts without a value get 0.8, the shadow goes from 0.4
    // to 0.32.
    return {
      width,
      height: 500,
      origin: [0.5, 0.01],
      scale: 1.16,
      mix: 0.2,
      parts: parts.map((part) => ({ ...part, detail: (part.detail ?? 1) * 0.8 })),
      movements: Object.fromEntries(
        Object.entries(movements).map(([key, gesture]) => [key, withParts(parts, gesture)]),
      ),
    };
  });

/**
 * Box width for the king and the bear, in place of the usual 550.
 */
const wide = 700;
/**
 * The common set of movements; spreading it lets a speaker add more.
 */
const hero = { idle, dialogue: talk, dialogue_smile: laugh };

export const dialogues: BundleSource = {
  bundle: 'dialogues',
  skeletons: [
    // The default person, in games without dialogue styles, plays `animation`.
    speaker('default_json', 'dwarf', { ...hero, animation: talk }),
    speaker('dwarf_json', 'dwarf', hero),
    speaker('worker_json', 'worker', { ...hero, idle_legs }),
    speaker('king_json', 'king', hero, wide),
    speaker('bear_json', 'bear', hero, wide),
    speaker('elf_json', 'elf', hero),
    speaker('warlock_json', 'warlock', hero),
    speaker('troll_json', 'troll', hero),
    speaker('knight_json', 'knight', hero),
    speaker('miner_json', 'miner', {
      idle,
      dialogue_smile: laugh,
      dialogue_smile_short: cheer,
      dialogue_sad: sad,
      dialogue_sad1: sad,
      dialogue_fail: fright,
      dialogue_fail1: fright,
    }),
    speaker('seller_json', 'seller', { special_offer: talk, special_offer_building: laugh, lottery: cheer }),
  ],
};
