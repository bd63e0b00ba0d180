import { nextPiece } from '../draw/drawing';
import { people } from '../skeletons/people/people';
import { type Person, person } from '../skeletons/people/person';
import { soldiers } from '../skeletons/people/soldiers';
import type { Part } from '../skeletons/rig/figure';

/** Everybody who can be shown in a picture: who talks in the dialogues looks the same on cards and buttons. */
export type PersonName = keyof typeof people;

/** Somebody standing still: all parts where they rest. */
function still(parts: readonly Part[], left: readonly string[] = []): string {
  return parts
    .filter(({ name }) => !left.includes(name))
    .map(({ at, turn = 0, draw, looks, rest = 'open' }) => {
      const markup = (rest && (looks?.[rest] ?? (rest === 'open' ? draw : undefined))?.()) || '';
      return at ? `<g transform="translate(${at[0]} ${at[1]}) rotate(${-turn})">${markup}</g>` : markup;
    })
    .join('');
}

/** A figure is about this high, with its hat. */
const HEIGHT = 430;

const place = (x: number, y: number, scale: number, markup: string) =>
  `<g transform="translate(${x} ${y}) scale(${+scale.toFixed(4)})">${markup}</g>`;

/** The whole person, standing on (x, y). */
export const figure = (look: Person, x: number, y: number, height: number) =>
  place(x, y, height / HEIGHT, still(person(look)));

/** A soldier of a stage, counted from 1. */
export const soldier = (stage: number, x: number, y: number, height: number) =>
  figure(soldiers[stage - 1]!, x, y, height);

/** Head and shoulders; (x, y) is the middle of the lower edge, `size` the height with the hat. */
export function bust(name: PersonName, x: number, y: number, size: number): string {
  const parts = still(person(people[name] as Person), below);
  const id = `bust${nextPiece()}`;
  const clip = `<clipPath id="${id}"><path d="M-170 -480H170V-140H-170Z"/></clipPath>`;
  return place(x, y + (140 * size) / 320, size / 320, `${clip}<g clip-path="url(#${id})">${parts}</g>`);
}

/** What a bust doesn't show. */
const below = ['shadow', 'held', 'heldFar', 'handNear', 'handFar', 'legNear', 'legFar'];
