import { contactShadow } from '../../draw/shadows';
import type { Draw, Part } from '../rig/figure';
import { foreArm, leg, upperArm } from './clothes';
import { brows, eyes, head, mouths, nose } from './faces';

/** Look of a person. Missing fields get the usual values. */
export interface Person {
  skin: string;
  /** Hair, brows and beard. */
  hair: string;
  iris?: string;
  sleeve: string;
  trousers?: string;
  boots?: string;
  body: Draw;
  /** Replacements for the human head and eyes. */
  head?: Draw;
  eyes?: Record<string, Draw>;
  mouths?: Record<string, Draw>;
  brows?: Draw;
  nose?: Draw;
  hat?: Draw;
  beard?: Draw;
  moustache?: Draw;
  /** Hair that hangs behind the shoulders, and hair over the forehead. */
  hairBehind?: Draw;
  hairBefore?: Draw;
  /** Drawing on the back, such as a cape or a quiver. */
  back?: Draw;
  /** In the near and in the far hand, drawn around the hand; `turn` in degrees anticlockwise. */
  held?: { draw: Draw; turn?: number };
  heldFar?: { draw: Draw; turn?: number };
  /** True to hide the legs. */
  legless?: boolean;
}

const near = { shoulder: [-56, -164], elbow: [-84, -128], hand: [-86, -88] } as const;
const far = { shoulder: [54, -164], elbow: [82, -130], hand: [90, -92] } as const;

/** Moves a hat up, so that it doesn't cover the brows. */
const lifted =
  (hat: Draw): Draw =>
  () =>
    `<g transform="translate(0 -16)">${hat()}</g>`;

/** Returns the parts of a person. The feet are at (0, 0), the person looks to the right and is about 400 units high. */
export function person(look: Person): Part[] {
  const { skin, hair, sleeve, trousers = '#4b5a8c', boots = '#6b4030', iris = '#7a4a2b' } = look;
  const hand = (name: string, [x, y]: readonly [number, number], thing: Person['held'], carrier: string): Part[] =>
    thing ? [{ name, on: carrier, at: [x, y], turn: thing.turn, draw: thing.draw }] : [];
  const maybe = (name: string, on: string, joint: readonly [number, number], draw?: Draw): Part[] =>
    draw ? [{ name, on, joint, draw }] : [];
  return [
    { name: 'shadow', joint: [0, 0], detail: 0.4, draw: () => contactShadow(4, -4, 210) },
    ...maybe('back', 'body', [0, -170], look.back),
    ...maybe('hairBehind', 'head', [0, -270], look.hairBehind),
    { name: 'armFar', on: 'body', joint: far.shoulder, draw: upperArm(far.shoulder, far.elbow, sleeve) },
    ...hand('heldFar', far.hand, look.heldFar, 'handFar'),
    { name: 'handFar', on: 'armFar', joint: far.elbow, draw: foreArm(far.elbow, far.hand, { sleeve, skin }) },
    ...(look.legless
      ? []
      : [
          { name: 'legFar', joint: [30, -58], draw: leg(30, trousers, boots) } as const,
          { name: 'legNear', joint: [-30, -58], draw: leg(-30, trousers, boots) } as const,
        ]),
    { name: 'body', joint: [0, -50], draw: look.body },
    { name: 'head', on: 'body', joint: [0, -184], draw: look.head ?? head(skin) },
    { name: 'eyes', on: 'head', joint: [14, -262], looks: look.eyes ?? eyes(skin, iris), rest: 'open' },
    ...maybe('beard', 'head', [6, -206], look.beard),
    { name: 'mouth', on: 'head', joint: [18, -204], looks: look.mouths ?? mouths(), rest: 'open' },
    ...maybe('moustache', 'head', [20, -212], look.moustache),
    { name: 'nose', on: 'head', joint: [22, -232], draw: look.nose ?? nose(skin) },
    ...maybe('hairBefore', 'head', [0, -300], look.hairBefore),
    { name: 'brows', on: 'head', joint: [14, -290], draw: look.brows ?? brows(hair) },
    ...maybe('hat', 'head', [0, -316], look.hat && lifted(look.hat)),
    { name: 'armNear', on: 'body', joint: near.shoulder, draw: upperArm(near.shoulder, near.elbow, sleeve) },
    ...hand('held', near.hand, look.held, 'handNear'),
    { name: 'handNear', on: 'armNear', joint: near.elbow, draw: foreArm(near.elbow, near.hand, { sleeve, skin }) },
  ];
}
