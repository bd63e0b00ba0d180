import { windowDecorators } from '../window/Decors';

/** Switches on the decorations whose names begin with the season's, in place of the usual leaves. */
export function decorateWindow(season: string, { decors }: Record<string, unknown>): object | undefined {
  const own = Object.keys(windowDecorators).filter((name) => name.startsWith(`${season}_`));
  if (own.length === 0) return undefined;
  const switches = Object.fromEntries(own.map((name) => [name, true]));
  return { ...(decors as object | undefined), leaves_left: false, leaves_right: false, ...switches };
}
