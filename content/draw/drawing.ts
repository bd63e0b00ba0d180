/**
 * Creates a complete SVG image. While `body` runs, helpers such as gradients add their definitions with `define`, so
 * markup can refer to them at once. The same body always returns the same text: the packer detects changes by comparing
 * it.
 */
export function drawing(width: number, height: number, body: () => string): string {
  if (current) throw new Error('Drawing: started inside another drawing');
  current = { definitions: new Map(), pieces: 0 };
  try {
    const markup = body();
    const definitions = [...current.definitions].map(([text, id]) => text.replace('%id', id)).join('');
    return (
      `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" ` +
      `height="${height}" viewBox="0 0 ${width} ${height}"><defs>${definitions}</defs>${markup}</svg>`
    );
  } finally {
    current = undefined;
  }
}

let current: { definitions: Map<string, string>; pieces: number } | undefined;

/**
 * Adds a definition and returns a reference to it, `url(#id)`. `%id` in the markup stands for the id. Equal definitions
 * are added once.
 */
export function define(markup: string): string {
  const { definitions } = picture();
  const id = definitions.get(markup) ?? `d${definitions.size}`;
  definitions.set(markup, id);
  return `url(#${id})`;
}

/** Returns a number that is unique within the image. */
export function nextPiece(): number {
  return picture().pieces++;
}

function picture() {
  if (!current) throw new Error('Drawing: gradients and pieces can only be made inside svg()');
  return current;
}
