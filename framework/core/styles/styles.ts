import { Color } from './Color';
import type { FontStyle } from './FontStyle';

/** Every size, place, colour and timing of the game: one table for each component, under the component's name. */
export const styles: Record<string, object> = {};

/** What a table goes through before anything is drawn from it. */
type Finish = (name: string, table: object) => void;
const finishing: Finish[] = [];

/**
 * Makes a component's table known, so that the game's own look can change it before anything is drawn.
 * The table stands beside its component, which reads it directly. It takes no lengths from other tables: where the code
 * comes late, those have been fitted to the screen already.
 */
export function styleTable<T extends object>(name: string, table: T): T {
  styles[name] = table;
  finishTable(name, table);
  return table;
}

/** Finishes all tables that stand, and from now on each one that comes with code that is loaded later. */
export function finishTables(finish: Finish): void {
  finishing.push(finish);
  for (const [name, table] of Object.entries(styles)) finish(name, table);
}

export function finishTable(name: string, table: object): void {
  for (const finish of finishing) finish(name, table);
}

/** Some values of a table, at any depth. Colours, fonts and lists are given whole. */
export type StylePatch<T> = T extends
  | Color
  | (FontStyle & { fnt: true })
  | readonly unknown[]
  | ((...args: never[]) => unknown)
  ? T
  : T extends object
    ? { [K in keyof T]?: StylePatch<T[K]> }
    : T;

export type StyleRecord = Record<string, unknown>;

export const isRecord = (value: unknown): value is StyleRecord => typeof value === 'object' && value !== null;

/** Colours and fonts are replaced whole, never piece by piece. */
export const isWhole = (value: unknown): boolean =>
  value instanceof Color || (isRecord(value) && (value as FontStyle).fnt === true);
