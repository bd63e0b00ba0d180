import type { ActorAnimation } from '../../../framework/levels/effects/ActorState';
import { gestures, withParts } from '../../skeletons/people/gestures';
import { people } from '../../skeletons/people/people';
import { person } from '../../skeletons/people/person';
import { skeleton } from '../../skeletons/rig/skeleton';
import type { BundleSource } from '../../source';

const { idle, strike, shoot, cheer, toil, fright, sad, laugh, landing } = gestures;
const actions: Record<ActorAnimation, typeof idle> = {
  idle,
  attack: strike,
  attack1: strike,
  attack2: shoot,
  attack3: cheer,
  attack4: toil,
  punish: shoot,
  hurt: fright,
  hurt2: fright,
  heal: laugh,
  die: sad,
  die_idle: sad,
  revive: landing,
};

/** A fighting character, for the gallery. */
function knight() {
  const parts = person(people.knight);
  return {
    width: 350,
    height: 470,
    origin: [0.5, 0.1] as const,
    mix: 0.18,
    parts,
    movements: Object.fromEntries(Object.entries(actions).map(([name, gesture]) => [name, withParts(parts, gesture)])),
  };
}

export const bundles: BundleSource[] = [{ bundle: 'actor', skeletons: [skeleton('actor_json', knight)] }];
