import { nextPiece } from '../draw/drawing';
import { people } from '../skeletons/people/people';
import { type Person, person } from '../skeletons/people/person';
import { soldiers } from '../skeletons/people/soldiers';
import type { Part } from '../skeletons/rig/figure';

/** Characters available as still images, drawn from the same parts as their dialogue animations. */
export type PersonName = keyof typeof people;

/** Draws a character in its rest pose. */
function still(parts: readonly Part[], left: readonly string[] = []): string {
  return parts
    .filter(({ name }) => !left.includes(name))
    .map(({ at, turn = 0, draw, looks, rest = 'open' }) => {
      const markup = (rest && (looks?.[rest] ?? (rest === 'open' ? draw : undefined))?.()) || '';
      return at ? `<g transform="translate(${at[0]} ${at[1]}) rotate(${-turn})">${markup}</g>` : markup;
    })
    .join('');
}

/** Approximate height of a character with its hat. */
const HEIGHT = 430;

const place = (x: number, y: number, scale: number, markup: string) =>
  `<g transform="translate(${x} ${y}) scale(${+scale.toFixed(4)})">${markup}</g>`;

/** Draws the whole character, standing on (x, y). */
export const figure = (look: Person, x: number, y: number, height: number) =>
  place(x, y, height / HEIGHT, still(person(look)));

/** Draws the soldier of a stage, counted from 1. */
export const soldier = (stage: number, x: number, y: number, height: number) =>
  figure(soldiers[stage - 1]!, x, y, height);

/** Draws head and shoulders. (x, y) is the centre of the lower edge, `size` the height with the hat. */
export function bust(name: PersonName, x: number, y: number, size: number): string {
  const parts = still(person(people[name] as Person), below);
  const id = `bust${nextPiece()}`;
  const clip = `<clipPath id="${id}"><path d="M-170 -480H170V-140H-170Z"/></clipPath>`;
  return place(x, y + (140 * size) / 320, size / 320, `${clip}<g clip-path="url(#${id})">${parts}</g>`);
}

/** Parts left out of `bust`. */
const below = ['shadow', 'held', 'heldFar', 'handNear', 'handFar', 'legNear', 'legFar'];
