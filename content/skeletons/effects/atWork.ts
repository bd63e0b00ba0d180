/*
 * Shows the worker with flying chips or rising dust, depending on the movement. The gestures
 * supply the body's moves and the duration, the scatters add the particles.
 */
import { gestures, withParts } from '../people/gestures';
import { people } from '../people/people';
import { person } from '../people/person';
import type { Figure } from '../rig/figure';
import { movement } from '../rig/movement';
import { scatter, unseen } from './compose';
import { chip, puff } from './lights';

/** The builder at work, standing to the right of the unit. */
export function atWork(): Figure {
  const parts = person(people.worker);
  const toil = withParts(parts, gestures.toil);
  const strike = withParts(parts, gestures.strike);
  // Shared by both scatters, which differ in count, reach, speed and fall; a negative fall makes
  // the dust rise.
  const ahead = { from: 20, spin: 300, detail: 3 } as const;
  const chips = scatter('chip', chip, {
    ...ahead,
    count: 5,
    reach: 130,
    seconds: 0.45,
    fall: 90,
    size: 4.6,
    at: [96, -70],
    between: [-10, 130],
  });
  const dust = scatter('dust', puff, {
    ...ahead,
    count: 3,
    reach: 70,
    seconds: 0.9,
    fall: -40,
    size: 1.1,
    at: [100, -20],
    between: [20, 160],
  });
  // All particles belong to the figure, so every movement must move one kind and hide the other;
  // an unmentioned kind would remain visible.
  return {
    width: 120,
    height: 130,
    origin: [0.5, 0.05],
    scale: 0.27,
    pixels: 0.36,
    mirrored: true,
    parts: [...parts, ...chips.parts, ...dust.parts],
    movements: {
      building: movement(toil.seconds, { ...toil.parts, ...dust.moves, ...unseen(chips) }),
      chop: movement(toil.seconds, { ...toil.parts, ...chips.moves, ...unseen(dust) }),
      chop2: movement(strike.seconds, { ...strike.parts, ...dust.moves, ...unseen(chips) }),
    },
  };
}
