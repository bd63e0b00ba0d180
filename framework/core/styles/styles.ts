import { Color } from './Color';
import { FontStyle } from './FontStyle';

/** Every size, place, colour and timing of the game, one table for each component, under the component's name. */
export const styles: Record<string, object> = {};

/**
 * Makes a component's table known, so that the game's own look can change it before anything is drawn.
 * The table stands beside its component, which reads it directly.
 */
export function styleTable<T extends object>(name: string, table: T): T {
  styles[name] = table;
  return table;
}

/** What is replaced whole and never merged or scaled piece by piece. */
export const isWhole = (value: unknown): boolean => value instanceof Color || value instanceof FontStyle;

export const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** Some values of a table, at any depth. Colours, fonts and lists are given whole. */
export type StylePatch<T> = T extends Color | FontStyle | readonly unknown[] | string | number | boolean | undefined
  ? T
  : { [K in keyof T]?: StylePatch<T[K]> } & { [key: string]: unknown };
