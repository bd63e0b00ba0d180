import { Color } from './Color';
import type { FontStyle } from './FontStyle';

/** All style tables (sizes, positions, colours, timings), by the name of their component. */
export const styles: Record<string, object> = {};

/** A change that every table gets before its first use. */
type Finish = (name: string, table: object) => void;
const finishing: Finish[] = [];

/**
 * Registers a component's style table, so that the game can change it before the component is drawn. A table must not
 * copy lengths from another one: in code that is loaded late, those have already been scaled to the screen.
 */
export function styleTable<T extends object>(name: string, table: T): T {
  styles[name] = table;
  finishTable(name, table);
  return table;
}

/** Applies a change to all registered tables, and to each table that is registered later. */
export function finishTables(finish: Finish): void {
  finishing.push(finish);
  for (const [name, table] of Object.entries(styles)) finish(name, table);
}

export function finishTable(name: string, table: object): void {
  for (const finish of finishing) finish(name, table);
}

/** Some values of a table, at any depth. Colours, fonts and lists are given as a whole. */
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

/** True for colours and fonts, which are replaced as a whole. */
export const isWhole = (value: unknown): boolean =>
  value instanceof Color || (isRecord(value) && (value as FontStyle).fnt === true);
