/** Reads JSON from outside. Returns undefined for a damaged text. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
