import { Color } from './Color';
import type { FontStyle } from './FontStyle';

/** Every size, place, colour and timing of the game: one table for each component, under the component's name. */
export const styles: Record<string, object> = {};

/**
 * Makes a component's table known, so that the game's own look can change it before anything is drawn.
 * The table stands beside its component, which reads it directly.
 */
export function styleTable<T extends object>(name: string, table: T): T {
  styles[name] = table;
  return table;
}

/** Some values of a table, at any depth. Colours, fonts and lists are given whole. */
export type StylePatch<T> = T extends Color | FontStyle | readonly unknown[] | ((...args: never[]) => unknown)
  ? T
  : T extends object
    ? { [K in keyof T]?: StylePatch<T[K]> }
    : T;

export type StyleRecord = Record<string, unknown>;

export const isRecord = (value: unknown): value is StyleRecord => typeof value === 'object' && value !== null;

/** Colours and fonts are replaced whole, never piece by piece. */
export const isWhole = (value: unknown): boolean =>
  value instanceof Color || (isRecord(value) && (value as FontStyle).fnt === true);
